import { afterEach, expect, test } from "vitest";
import { fakeClock } from "#app/platform/fakeClock.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { LingguiPageState } from "./LingguiPageState.ts";

let page: LingguiPageState;
afterEach(() => page.dispose());

function openAt(time: string) {
  const clock = fakeClock(Date.parse(`${time}+08:00`));
  setPlatform(fakePlatform({ clock }));
  page = new LingguiPageState();
  return clock;
}
const told = () => [page.dayPillar, page.acupointAt(page.present), page.acupointAt(page.next)].join(" ");

test("from hour to hour, and at 23:00 into the next day", async () => {
  const clock = openAt("2026-06-19T22:00");
  expect([told(), page.next]).toEqual(["甲子 照海 照海", { day: 1, hour: 0 }]);
  await clock.advance(3_600_000);
  expect([told(), page.present]).toEqual(["乙丑 照海 外关", { day: 0, hour: 0 }]);
});

test("the present acupoint is marked until another one is chosen, and again for another gender", () => {
  openAt("2026-06-19T12:00");
  expect(page.marked).toBe("后溪");
  page.mark("公孙");
  expect(page.marked).toBe("公孙");
  page.chooseGender(1);
  expect([page.marked, page.acupointAt(page.next)]).toEqual(["后溪", "内关"]);
});
