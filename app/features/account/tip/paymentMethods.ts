/*
 * Gives each payment channel its label and icon; the Record type makes a channel without an entry
 * fail to compile.
 */
import { text } from "#app/core/i18n/t.ts";
import type { PaymentChannel } from "#contract/payment.ts";

export const paymentMethods: Record<PaymentChannel, { name: string; icon: string }> = {
  wechat: { name: text("微信支付"), icon: "assets/icons/weixinzhifu_icon.png" },
  alipay: { name: text("支付宝支付"), icon: "assets/icons/zhifubao_icon.png" },
};
