/*
 * Runs both timers on a fake platform, set anew before each test, whose clock the tests advance by
 * hand.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { executeAtZeroSecond } from "./executeAtZeroSecond.ts";
import { ForegroundCountdownTimer } from "./ForegroundCountdownTimer.ts";

let device: FakePlatform;
beforeEach(() => {
  device = fakePlatform();
  setPlatform(device);
});

test("a countdown counts the time in the foreground only, and ends once", async () => {
  const finish = vi.fn();
  const timer = new ForegroundCountdownTimer(360_000, "计时", finish);
  timer.start();
  await device.clock.advance(95_700);
  timer.pause();
  // The second pause finds nothing running and must not subtract the time again.
  timer.pause();
  expect(device.lines.at(-1)).toBe("计时: 暂停计时，本次前台 1m35s，剩余 4m24s");
  await device.clock.advance(1_000_000);
  timer.resume();
  // 360000 - 95700 leaves 264300, so after this exactly one millisecond is missing.
  await device.clock.advance(264_299);
  expect(finish).not.toHaveBeenCalled();
  await device.clock.advance(1);
  timer.resume();
  await device.clock.advance(1_000_000);
  expect(finish).toHaveBeenCalledOnce();
});

test("a cancelled countdown never ends", async () => {
  const finish = vi.fn();
  const timer = new ForegroundCountdownTimer(1000, "计时", finish);
  timer.start();
  timer.cancel();
  // The cancel is final: this start returns before it sets a timer.
  timer.start();
  await device.clock.advance(5000);
  expect(finish).not.toHaveBeenCalled();
});

test("the minute schedule runs at second 0, goes on after a failure and stops when cancelled", async () => {
  const runs: string[] = [];
  const cancel = executeAtZeroSecond(() => {
    const { hour, minute, second } = device.clock.local();
    runs.push(`${hour}:${minute}:${second}`);
    if (runs.length === 1) throw new Error("broken");
    // Cancelled from within the run: the schedule looks at its flag after the run, so no fourth
    // minute is set although ten pass.
    if (runs.length === 3) cancel();
  });
  await device.clock.advance(600_000);
  expect(runs).toEqual(["10:16:0", "10:17:0", "10:18:0"]);
});
