import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { ExplainedChoice } from "./ExplainedChoice.ts";

test("a text stands under its own name only, however late it comes", async () => {
  const late = new Map<unknown, () => void>();
  const answer = async ({ query }: SentRequest) => {
    await new Promise<void>((resolve) => late.set(query.data, resolve));
    return `${query.data}的解释`;
  };
  const { device } = await testAccount({ "/explain/get": answer });
  const choice = new ExplainedChoice("xiJi", "金", { name: "金", text: "取金为用" });
  void choice.choose("水");
  void choice.choose("木");
  await device.clock.advance(0);
  late.get("水")?.();
  await device.clock.advance(0);
  expect([choice.text, choice.hasFailed]).toEqual([undefined, false]);
  late.get("木")?.();
  await device.clock.advance(0);
  expect(choice.text).toBe("木的解释");
  void choice.choose("金");
  expect(choice.text).toBe("取金为用");
});

test("a text that failed is tried again", async () => {
  const answers: Record<string, unknown> = { "/explain/get": refused("") };
  await testAccount(answers);
  const choice = new ExplainedChoice("geJu", "");
  await choice.choose("正官格");
  expect([choice.text, choice.hasFailed]).toEqual([undefined, true]);
  answers["/explain/get"] = "正官为贵";
  await choice.load();
  expect([choice.text, choice.hasFailed]).toEqual(["正官为贵", false]);
});
