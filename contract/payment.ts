import { listOf, text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** The ways to pay, in the order in which they are offered. */
export const PaymentChannel = z.enum(["wechat", "alipay"]);
export type PaymentChannel = z.infer<typeof PaymentChannel>;

const lowerCase = text.transform((value) => value.toLowerCase());

/** A fixed amount that the server lets the user tip. */
export const TipProduct = z.object({
  productCode: text,
  /** In yuan. */
  amount: z.coerce.number().catch(0),
  desc: text,
  /** Those of our ways to pay that it accepts. */
  channels: listOf(lowerCase.pipe(PaymentChannel)).transform((accepted) =>
    PaymentChannel.options.filter((channel) => accepted.includes(channel)),
  ),
});
export type TipProduct = Readonly<z.infer<typeof TipProduct>>;

export const PaymentOrder = z
  .object({
    orderNo: text,
    channel: lowerCase,
    /** What the payment app takes. */
    providerPayload: text,
    status: text.transform((value) => value.toUpperCase()),
  })
  .nullable();
export type PaymentOrder = Readonly<z.infer<typeof PaymentOrder>>;
