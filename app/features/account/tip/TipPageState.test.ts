import { expect, test } from "vitest";
import { locator } from "#app/core/locator.ts";
import { testAccount } from "#app/core/testAccount.ts";
import { TipPageState } from "./TipPageState.ts";
import { TipPayments } from "./TipPayments.ts";

const products = [
  { productCode: "other", amount: 1, channels: ["APPLE"] },
  { productCode: "both", amount: "6", channels: ["ALIPAY", "wechat"] },
  { productCode: "alipay", amount: 18.8, channels: ["ALIPAY"] },
];

async function openTips() {
  const app = await testAccount({ "/payment/tip-products": () => products, "/payment/orders": null });
  locator.put(TipPayments, new TipPayments());
  const { state } = app.open("/user/tip", (page) => new TipPageState(page));
  await expect.poll(() => state.payments.listState).toBe("loaded");
  return { ...app, state };
}

test("the chosen way to pay gives way to what a product accepts", async () => {
  const { state } = await openTips();
  expect(state.products.map(({ productCode, amount }) => [productCode, amount])).toEqual([
    ["both", 6],
    ["alipay", 18.8],
  ]);
  expect([state.selected?.productCode, state.channel]).toEqual(["both", "wechat"]);
  for (const [index, channel] of [
    [1, "alipay"],
    [0, "alipay"],
  ] as const) {
    const product = state.products[index];
    if (product) state.select(product);
    expect(state.channel).toBe(channel);
  }
});

test("no order is made for an app that is not there, nor before the user has logged in and said so again", async () => {
  const app = await openTips();
  const tipped = app.state.tip();
  expect(app.routes().at(-1)).toBe("/login");
  await app.auth.login("S");
  app.navigator.pop(true);
  await tipped;
  await expect.poll(() => app.state.payments.listState).toBe("loaded");
  await app.state.tip();
  expect([app.told(), app.asked("/payment/orders")]).toEqual(["请先安装微信", []]);
});
