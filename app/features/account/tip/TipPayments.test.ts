import { beforeEach, expect, test } from "vitest";
import { locator } from "#app/core/locator.ts";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import type { MessengerOrder } from "#app/platform/messenger.ts";
import type { TipProduct } from "#contract/payment.ts";
import { TipPayments } from "./TipPayments.ts";

const product: TipProduct = { productCode: "ink6", amount: 6, desc: "", channels: ["wechat", "alipay"] };
const signed = {
  appid: "wx1",
  partnerid: "p",
  prepayid: "q",
  package: "Sign=WXPay",
  noncestr: "n",
  timestamp: "1714529742",
  sign: "s",
};
const order = (channel: string, payload: unknown = signed) => ({
  orderNo: "N1",
  channel,
  status: "CREATED",
  providerPayload: typeof payload === "string" ? payload : JSON.stringify(payload),
});

/** What the server says of the order at the next questions; the last one stays. */
let statuses: string[];
let paid: (MessengerOrder | string)[];
beforeEach(() => {
  statuses = ["PAID"];
  paid = [];
});

async function openPayments(created: unknown, { walletStatus = "9000", secrets = fakePlatform().secrets } = {}) {
  const answers = {
    "/payment/orders": () => created,
    "/payment/orders/N1": () => ({ status: statuses.length > 1 ? statuses.shift() : statuses[0] }),
    "/member/info/baseInfo": { nickname: "小星" },
  };
  const { messenger } = fakePlatform();
  const app = await testAccount(answers, {
    secrets,
    messenger: { ...messenger, pay: async (order) => paid.push(order) > 0 },
    wallet: {
      installed: async () => true,
      pay: async (order) => {
        paid.push(order);
        return { resultStatus: walletStatus };
      },
    },
  });
  await app.auth.ensureSessionLoaded();
  if (!app.auth.hasLogin) await app.auth.login("S");
  const payments = new TipPayments();
  locator.put(TipPayments, payments);
  return { ...app, payments, openOrders: () => app.device.secrets.text("open_tip_orders") };
}

test("a tip counts as paid when the server says so, not when a payment app does", async () => {
  const outcomes: [statuses: string[], told: string][] = [
    [["PAID"], "支付成功，感谢您的馈赠"],
    [["OPEN", "OPEN", "PAID"], "支付成功，感谢您的馈赠"],
    [["OPEN", "CLOSED"], "支付失败或未完成"],
    [["FAILED"], "支付失败或未完成"],
  ];
  for (const [says, told] of outcomes) {
    statuses = says;
    const app = await openPayments(order("ALIPAY", "order text"));
    const done = app.payments.pay(product, "alipay");
    await app.device.clock.advance(2000 * (says.length - 1));
    await done;
    expect([app.told(), await app.openOrders(), app.payments.paying]).toEqual([told, undefined, false]);
  }
});

test("an order without an outcome is kept, announced, and asked for again, also after a restart", async () => {
  statuses = ["OPEN"];
  const app = await openPayments(order("WECHAT"));
  await app.payments.pay(product, "wechat");
  expect(paid).toMatchObject([{ appId: "wx1", packageValue: "Sign=WXPay", timeStamp: 1714529742 }]);
  app.device.messenger.respond({ type: "payment", errorCode: 0 });
  await app.device.clock.advance(5000);
  expect([app.told(), await app.openOrders()]).toEqual(["支付结果确认中，请稍后查看", "N1"]);

  app.device.lifecycle.become("resumed");
  await app.device.clock.advance(5000);
  expect([app.told(), await app.openOrders()]).toEqual([undefined, "N1"]);

  const restarted = await openPayments(undefined, { secrets: app.device.secrets });
  statuses = ["PAID"];
  await restarted.payments.checkOpenOrders();
  expect([restarted.told(), await restarted.openOrders()]).toEqual(["支付成功，感谢您的馈赠", undefined]);
});

test("whoever cancels is told so, and the order is forgotten", async () => {
  const inWallet = await openPayments(order("ALIPAY", "order text"), { walletStatus: "6001" });
  await inWallet.payments.pay(product, "alipay");
  expect([inWallet.told(), await inWallet.openOrders()]).toEqual(["支付已取消", undefined]);

  const inMessenger = await openPayments(order("WECHAT"));
  await inMessenger.payments.pay(product, "wechat");
  inMessenger.device.messenger.respond({ type: "payment", errorCode: -2 });
  await expect.poll(inMessenger.told).toBe("支付已取消");
  expect([await inMessenger.openOrders(), inMessenger.asked("/payment/orders/N1")]).toEqual([undefined, []]);
});

test("nothing is handed to a payment app that the server did not sign for it", async () => {
  const { sign, ...unsigned } = signed;
  const orders: [created: unknown, told: string][] = [
    [refused("商品已下架"), "商品已下架"],
    [refused(""), "创建支付订单失败"],
    [null, "创建支付订单失败"],
    [{ ...order("WECHAT"), orderNo: "" }, "支付参数无效"],
    [order("ALIPAY"), "支付参数无效"],
    [order("WECHAT", unsigned), "调起微信支付失败"],
    [order("WECHAT", "no JSON"), "调起微信支付失败"],
  ];
  for (const [created, told] of orders) {
    const app = await openPayments(created);
    await app.payments.pay(product, "wechat");
    expect([app.told(), await app.openOrders(), paid]).toEqual([told, undefined, []]);
  }
});

test("the orders of one member are not asked for by the next", async () => {
  statuses = ["OPEN"];
  const app = await openPayments(order("WECHAT"));
  await app.payments.pay(product, "wechat");
  await app.auth.logout();
  await app.auth.login("T");
  await app.payments.checkOpenOrders();
  expect([app.asked("/payment/orders/N1"), await app.openOrders()]).toEqual([[], undefined]);
});
