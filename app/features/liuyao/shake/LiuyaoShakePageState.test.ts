import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import type { LiuyaoStartRequest } from "#contract/liuyao.ts";
import { throwCoins } from "../casting/throws.ts";
import { LiuyaoShakePageState } from "./LiuyaoShakePageState.ts";

const START = "/member/liuyao/start";
const question = { question: "何时出行？", date: "2024-02-10 12:00", calendarType: 0 as const };

async function openShake(answer: unknown = "7") {
  const app = await testAccount({ [START]: answer });
  await app.auth.login("S");
  const { page, state } = app.open("/liuyao/shake", (open) => new LiuyaoShakePageState(open, question, () => 0.1));
  const { clock, motion } = app.device;
  /** Shakes on for so long, 50 times a second. */
  const shakeFor = async (time: number) => {
    for (let past = 0; past < time; past += 20) {
      motion.move(12);
      await clock.advance(20);
    }
  };
  return { ...app, page, state, shakeFor, sent: () => app.asked(START) as LiuyaoStartRequest[] };
}

test("only a strong movement throws, and steady shaking throws every one and a half seconds", async () => {
  const { state, device, shakeFor } = await openShake();
  device.motion.move(8.99);
  expect(state.isThrowing).toBe(false);
  device.motion.move(9);
  expect([state.isThrowing, device.haptics.felt]).toEqual([true, ["vibrate"]]);
  await shakeFor(4500);
  expect(state.backCounts).toHaveLength(3);
});

test("three seconds after the sixth throw the cast is kept and takes the page's place", async () => {
  const { state, device, shakeFor, sent, routes } = await openShake();
  await shakeFor(9000);
  expect([state.isComplete, state.countdown, device.haptics.felt.length]).toEqual([true, 3, 6]);
  await device.clock.advance(2980);
  expect(sent()).toEqual([]);
  await device.clock.advance(20);
  expect(sent()).toMatchObject([{ ...question, method: 3, originalHexagram: "乾为天", changedHexagram: "坤为地" }]);
  expect(routes().slice(1)).toEqual(["/liuyao/detail?recordId=7"]);
  expect(device.sound.playing).toEqual([]);
});

test("throws outlive a reload, and make one record although its answer was lost", async () => {
  const { open, device, shakeFor, sent } = await openShake({ code: 500, success: false, msg: "", data: null });
  const reload = (asked = question) =>
    open(`/liuyao/shake?${sent().length}`, (page) => new LiuyaoShakePageState(page, asked)).state;
  await shakeFor(3000);
  expect(reload().backCounts).toEqual([3, 3]);
  await shakeFor(6000);
  await device.clock.advance(3000);
  expect(reload().countdown).toBe(3);
  await device.clock.advance(3000);
  const [first, second] = sent();
  expect(second).toEqual(first);
  expect(reload({ ...question, question: "是否搬家？" }).backCounts).toEqual([]);
});

test("behind another page nothing is thrown or counted, and on return the cast goes on", async () => {
  const { state, device, navigator, shakeFor, sent, routes } = await openShake();
  await shakeFor(1500);
  void navigator.push("/detail");
  await shakeFor(3000);
  expect(state.backCounts).toHaveLength(1);
  navigator.pop();
  await shakeFor(7500);
  void navigator.push("/detail");
  await device.clock.advance(10_000);
  expect([state.countdown, sent(), routes().at(-1)]).toEqual([3, [], "/detail"]);
  navigator.pop();
  await device.clock.advance(3000);
  expect(routes().at(-1)).toBe("/liuyao/detail?recordId=7");
});

test("a refused cast can be kept by the button, and whoever leaves hears and sends nothing more", async () => {
  const { state, page, device, shakeFor, sent, told } = await openShake({
    code: 500,
    success: false,
    msg: "",
    data: null,
  });
  await shakeFor(9000);
  await device.clock.advance(3000);
  expect([told(), state.canSave, state.countdown]).toEqual(["开始排盘失败", true, undefined]);
  await state.save();
  expect(new Set(sent().map(({ key }) => key)).size).toBe(1);
  page.close();
  expect(device.sound.playing).toEqual([]);
});

test("coins fall as coins do: none, one, two or three backs come as 1 : 3 : 3 : 1", () => {
  let seed = 1;
  const random = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  const throws = Array.from({ length: 40_000 }, () => throwCoins(random).filter(Boolean).length);
  const share = (backs: number) => Math.round(throws.filter((each) => each === backs).length / 5000);
  expect([0, 1, 2, 3].map(share)).toEqual([1, 3, 3, 1]);
});
