import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { Review } from "./AppReviewService.ts";

/** One run of the app on a phone of this brand. */
async function phone(deviceBrand: string, store: () => unknown, answer: unknown = true) {
  const stores: unknown[] = [];
  const nativeHost = {
    async invoke(_: string, method: string, args?: object) {
      stores.push({ method, ...args });
      return store();
    },
  };
  const answers = { "/app/review/popup/canPopup": () => answer, "/app/review/popup/record": null };
  const app = await testAccount(answers, { nativeHost });
  Object.assign(app.device.device, { info: async () => ({ deviceBrand }) });
  const review = new Review();
  return {
    ...{ review, stores },
    allow: () => (answer = true),
    asked: () => app.asked("/app/review/popup/canPopup").length,
    recorded: () => app.asked("/app/review/popup/record"),
  };
}

test("a store is asked once a run, as soon as the server allows it, and what it says is recorded", async () => {
  const { review, stores, allow, asked, recorded } = await phone(
    "OnePlus",
    () => ({ showStatus: "1", ratingScore: "x" }),
    "true",
  );
  await review.tryShowReviewPopup("cold_start_6_min");
  expect(stores).toEqual([]);
  allow();
  await Promise.all([review.tryShowReviewPopup("detail_3_min"), review.tryShowReviewPopup("detail_scroll_bottom")]);
  await review.tryShowReviewPopup("cold_start_6_min");
  expect([asked(), stores]).toEqual([2, [{ method: "requestVendorReview", vendor: "oppo" }]]);
  expect(recorded()).toEqual([
    { appVersion: expect.any(String), scene: "detail_3_min", deviceBrand: "OnePlus", showStatus: 1 },
  ]);
});

test("a phone without such a store is left alone, and a store that fails says why", async () => {
  const honor = await phone("HONOR (Huawei)", () => ({}));
  await honor.review.tryShowReviewPopup("detail_3_min");
  expect([honor.asked(), honor.stores, honor.recorded()]).toEqual([1, [], []]);
  const broken = await phone("HUAWEI", () => {
    throw Object.assign(new Error("没有登录"), { code: "102" });
  });
  await broken.review.tryShowReviewPopup("detail_3_min");
  expect(broken.recorded()).toMatchObject([{ showStatus: 0, notShowReasonCode: "102", notShowReason: "没有登录" }]);
});
