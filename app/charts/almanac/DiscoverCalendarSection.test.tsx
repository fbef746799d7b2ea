import { afterEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { AlmanacAnswers } from "./AlmanacAnswers.ts";
import { DiscoverCalendarSection } from "./DiscoverCalendarSection.tsx";
import { DiscoverCalendarState } from "./DiscoverCalendarState.ts";

const device = platform;
afterEach(() => setPlatform(device));

async function openCalendar() {
  setPlatform(fakePlatform());
  locator.put(AuthController, new AuthController());
  locator.put(AlmanacAnswers, new AlmanacAnswers());
  const moment = { year: 2026, month: 6, day: 19, hour: 12, minute: 0, second: 0 };
  const calendar = new DiscoverCalendarState("month", moment);
  await openInTest(<DiscoverCalendarSection calendar={calendar} />);
  return calendar;
}

const focused = () => document.activeElement?.getAttribute("aria-label");
const day = (name: string) => page.getByRole("button", { name, exact: true });
const month = (name: string) => page.getByRole("group", { name, exact: true });

test("a day says its festival; arrow keys walk the days and page keys the months", async () => {
  const calendar = await openCalendar();
  const festival = day("6月19日 端午节 休");
  await expect.element(festival).toHaveAttribute("aria-pressed", "true");
  (festival.element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowRight}{ArrowDown}{ArrowDown}");
  expect(focused()).toBe("7月4日 分龙节");
  await expect.element(month("2026年7月")).toBeVisible();
  await userEvent.keyboard("{PageDown}{PageDown}{ArrowLeft}");
  expect(focused()).toBe("9月3日 抗战胜利");
  expect(calendar.moment.month).toBe(6);
  await userEvent.keyboard("{Enter}");
  expect([calendar.moment.month, calendar.moment.day]).toEqual([9, 3]);
});

test("a day of the next month brings its page, and a swiped page chooses nothing", async () => {
  const calendar = await openCalendar();
  await month("2026年6月").getByRole("button", { name: "7月1日 建党节" }).click();
  await expect.element(month("2026年7月")).toBeVisible();
  const strip = month("2026年7月").element().closest("div")?.parentElement as HTMLElement;
  strip.scrollBy({ left: strip.clientWidth, behavior: "smooth" });
  await expect.poll(() => calendar.sight).toBeGreaterThan(calendar.day);
  await expect.element(month("2026年8月")).toBeVisible();
  expect(calendar.moment.month).toBe(7);
});
