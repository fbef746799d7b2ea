import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { PhotoFillScanPageState } from "./PhotoFillScanPageState.ts";

const birth = { name: "张伟", birthTime: "1990-03-05 14:20" };
const picture = new Blob(["…"]);

async function scan(answer: unknown, sent: Blob | undefined = picture) {
  const account = await testAccount({ "/member/archive/import/recognize": answer });
  await account.auth.login("S");
  void account.navigator.push("/photo-fill");
  const { page } = account.open(
    "/photo-fill/scan",
    (page) => new PhotoFillScanPageState(page, picture, async () => sent),
  );
  return { ...account, page };
}

test("the births of a picture are looked at next, and back leads to the guide", async () => {
  const { routes, navigator } = await scan([birth, "…"]);
  await expect.poll(routes).toEqual(["/", "/photo-fill", "/photo-fill/confirm"]);
  expect(navigator.top?.argument).toMatchObject({ found: [birth], note: "" });
});

test.each([
  ["nobody is in it", [], undefined, "未识别到档案信息，请重新拍照"],
  ["the server refuses it", refused("图片过大或已损坏，请换一张"), undefined, "图片过大或已损坏，请换一张"],
  ["the server says nothing", refused(""), undefined, "识别失败，请重试"],
])("when %s, the guide says why", async (_, answer, __, reason) => {
  const { routes, told } = await scan(answer);
  await expect.poll(routes).toEqual(["/", "/photo-fill"]);
  expect(told()).toBe(reason);
});

test("whoever leaves meanwhile hears nothing of it", async () => {
  let answer = (_: unknown) => {};
  const { page, routes, told, asked } = await scan(() => new Promise((resolve) => (answer = resolve)));
  await expect.poll(() => asked("/member/archive/import/recognize").length).toBe(1);
  page.close();
  answer([birth]);
  await new Promise((resolve) => setTimeout(resolve));
  expect([routes(), told()]).toEqual([["/", "/photo-fill"], undefined]);
});
