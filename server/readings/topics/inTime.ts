import type { AskedTime, Subject } from "../moments.ts";
import type { Found, Talk } from "../Talk.ts";
import { inDecade } from "./decades.ts";
import { atMoment } from "./moment.ts";
import { amongYears } from "./years.ts";

/** 四十岁以后 means more than that one year. */
const SINCE = /岁[以之]?后|年[以之]后/;
const YEARS_SINCE = 14;

/** What a time holds for a part of life, or which time is good for it. */
export function inTime(talk: Talk, time: AskedTime, subject: Subject): Found {
  if (time.unit === "decade") return inDecade(talk, time.steps, subject);
  if (time.unit === "year" && SINCE.test(talk.question))
    return amongYears(talk, { from: time.year, to: time.year + YEARS_SINCE }, subject);
  if (time.unit !== "years") return atMoment(talk, time, subject);
  return time.from === time.to
    ? atMoment(talk, { unit: "year", year: time.from }, subject)
    : amongYears(talk, time, subject);
}
