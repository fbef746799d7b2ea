import { textOf } from "../textOf.ts";

/** The ways to pay, in the order in which they are offered. */
export const channels = ["wechat", "alipay"] as const;
export type PaymentChannel = (typeof channels)[number];

/** A fixed amount that the server lets the user tip. */
export interface TipProduct {
  productCode: string;
  /** In yuan. */
  amount: number;
  desc: string;
  /** Those of our ways to pay that it accepts. */
  channels: readonly PaymentChannel[];
}

export function readTipProduct(json: Readonly<Record<string, unknown>>): TipProduct {
  const accepted = (Array.isArray(json.channels) ? json.channels : []).map((name) => String(name).toLowerCase());
  return {
    productCode: textOf(json.productCode),
    amount: Number.parseFloat(textOf(json.amount)) || 0,
    desc: textOf(json.desc),
    channels: channels.filter((channel) => accepted.includes(channel)),
  };
}
