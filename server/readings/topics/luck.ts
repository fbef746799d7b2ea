import { runningYear } from "#engines/bazi/index.ts";
import { yearAt } from "../moments.ts";
import type { Found, Talk } from "../Talk.ts";
import { wholeLife } from "./decades.ts";
import { whatHelps } from "./elements.ts";
import { inTime } from "./inTime.ts";

/** How things go in all. */
export function luck(talk: Talk): Found {
  if (talk.time) return inTime(talk, talk.time, "运势");
  if (/流年|注意|小心|好事|好消息/.test(talk.question))
    return inTime(talk, { unit: "year", year: yearAt(talk.now) }, "运势");
  // Whoever complains speaks of now.
  if (/压力|累|苦|倒霉|霉运|不顺|难/.test(talk.question))
    return inTime(talk, { unit: "year", year: runningYear(talk.now) }, "运势");
  if (/办法|建议|改运|怎么.{0,2}(提高|改善|变好|转运)/.test(talk.question)) return whatHelps(talk);
  const isPresent = talk.person.isOver || /什么运|运气|走运/.test(talk.question);
  return isPresent ? inTime(talk, { unit: "decade", steps: 0 }, "运势") : wholeLife(talk);
}
