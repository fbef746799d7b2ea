import { bench, describe } from "vitest";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { AlmanacAnswers } from "./AlmanacAnswers.ts";
import { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { type DiscoverFilterState, toggleChoice, withBasis } from "./DiscoverFilterState.ts";

// Run it with `npx vitest bench --run --project node app/charts/almanac`.

setPlatform(fakePlatform());
locator.put(AuthController, new AuthController());
locator.put(AlmanacAnswers, new AlmanacAnswers());

const calendar = new DiscoverCalendarState("month");
const pillars = { yearPillar: "辛巳", monthPillar: "癸巳", dayPillar: "癸未" };
calendar.setRecord({ id: "7", pillars });
const year = Array.from({ length: 365 }, (_, i) => toDayNumber(2026, 1, 1) + i);

describe("the marks of a year", () => {
  const mark = (name: string, filter: DiscoverFilterState) =>
    bench(name, () => {
      calendar.setFilter(filter);
      year.filter((day) => calendar.matchesFilter(day));
    });
  const byAlmanac = withBasis(calendar.filter, "traditionalAlmanac");
  mark("an activity by the almanac", toggleChoice(byAlmanac, "selectedActivities", "嫁娶"));
  mark("an activity by the chart", toggleChoice(calendar.filter, "selectedActivities", "约会"));
  mark("a relation of the month", {
    ...toggleChoice(calendar.filter, "selectedRelationTypes", "六冲"),
    relationPillar: "month",
  });
});
