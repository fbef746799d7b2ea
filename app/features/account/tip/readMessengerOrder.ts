import type { MessengerOrder } from "#app/platform/messenger.ts";
import { z } from "#contract/zod.ts";

const Text = z.string().min(1);

const Order = z.object({
  appId: Text,
  partnerId: Text,
  prepayId: Text,
  packageValue: Text,
  nonceStr: Text,
  timeStamp: z.coerce.number().int().positive(),
  sign: Text,
  signType: z.string().optional(),
});

/** The messenger's own spelling of the fields. */
const otherNames: Record<string, string> = {
  appid: "appId",
  partnerid: "partnerId",
  prepayid: "prepayId",
  package: "packageValue",
  noncestr: "nonceStr",
  timestamp: "timeStamp",
};

/** What the server had signed for the messenger; fails when anything is missing. */
export function readMessengerOrder(payload: string): MessengerOrder {
  const fields = Object.entries(JSON.parse(payload)).map(([name, value]) => [otherNames[name] ?? name, value]);
  const { signType, ...order } = Order.parse(Object.fromEntries(fields));
  return signType === undefined ? order : { ...order, signType };
}
