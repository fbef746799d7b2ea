import type { AskedTime, Subject } from "../moments.ts";
import type { Found, Talk } from "../Talk.ts";
import { amongDays } from "./amongDays.ts";
import { amongMonths } from "./amongMonths.ts";
import { amongYears } from "./amongYears.ts";
import { atMoment } from "./atMoment.ts";
import { inDecade, wholeLife } from "./decades.ts";

/** What a time holds for a part of life, or which time is good for it. */
export function inTime(talk: Talk, time: AskedTime, subject: Subject): Found {
  switch (time.unit) {
    case "days":
      return amongDays(talk, time, subject);
    case "months":
      return amongMonths(talk, time.year, subject);
    case "years":
      return amongYears(talk, time, subject);
    case "decade":
      return inDecade(talk, time, subject);
    case "decades":
      return wholeLife(talk);
    default:
      return atMoment(talk, time, subject);
  }
}
