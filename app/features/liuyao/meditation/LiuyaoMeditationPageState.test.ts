import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { bubbleScale, wordsAt } from "./breath.ts";
import { LiuyaoMeditationPageState } from "./LiuyaoMeditationPageState.ts";

const question = { question: "何时出行？", date: "2024-02-10 12:00", calendarType: 0 as const };

async function openMeditation() {
  const app = await testAccount({});
  return { ...app, ...app.open("/liuyao/meditation", (open) => new LiuyaoMeditationPageState(open, question)) };
}

test("the bubble grows and shrinks with the breath", () => {
  const scales = [0, 11.8, 15.8, 19.8, 31.8, 36.2].map((time) => Math.round(bubbleScale(time) * 100));
  expect(scales).toEqual([60, 60, 100, 60, 100, 60]);
});

test.each([
  [5, "吸气", "准备吸气"],
  [15.9, "呼气", "还有三个周期"],
  [27.5, "呼气", "还有一个周期"],
  [32, "呼气", "即将完成"],
])("at %d seconds the words are %s and %s", (time, phase, status) => {
  expect(wordsAt(time)).toEqual({ phase, status });
});

test("each turn of the breath is felt once, but not when it is noticed late", async () => {
  const { state, device } = await openMeditation();
  for (const time of [11.7, 11.81, 11.9, 15.8, 21, 23.9, 36, 36.1]) state.reach(time);
  expect(device.haptics.felt).toEqual(["mediumImpact", "mediumImpact", "mediumImpact", "vibrate"]);
});

test("the screen stays awake until the cast takes the page's place, which another page in front delays", async () => {
  const { state, device, navigator, routes } = await openMeditation();
  expect(device.wakeLock.isHeld).toBe(true);
  void navigator.push("/detail");
  state.reach(36.3);
  void state.goOn();
  await new Promise((resolve) => setTimeout(resolve));
  expect(routes().at(-1)).toBe("/detail");
  navigator.pop();
  await expect.poll(() => routes().slice(1)).toEqual(["/liuyao/shake"]);
  expect([navigator.top?.argument, device.wakeLock.isHeld]).toEqual([question, false]);
});
