import { runningYear } from "#engines/bazi/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type AskedTime, isLower, type Moment, momentOf, YEARS_AHEAD, yearAt } from "../moments.ts";
import { type Found, inOne, ledBy, type Reading, type Readings, type Talk, wordingOf } from "../Talk.ts";
import { inDecade, nextChange, startOfLuck, tenYears } from "../times/decades.ts";
import { inTime } from "../times/inTime.ts";
import { adviceFor } from "../times/wordings.ts";
import { whatHelps } from "./elements.ts";

/** At the time that is asked about, or else at this one. */
const at =
  (elseAt: (now: number) => AskedTime): Reading =>
  (talk) =>
    inTime(talk, talk.time ?? elseAt(talk.now), "运势");

const THIS_DECADE = { unit: "decade", steps: 0 } as const;

/** How things go in all. */
export const luck: Readings = {
  "": at(() => ({ unit: "decades" })),
  大运: at(() => THIS_DECADE),
  留意: at((now) => ({ unit: "year", year: yearAt(now) })),
  转运: at((now) => ({ unit: "years", from: yearAt(now), to: yearAt(now) + YEARS_AHEAD - 1 })),
  倒霉: troubles,
  改运: remedies,
  起运: (talk) => ledBy(startOfLuck(talk.person), inDecade(talk, THIS_DECADE, "运势")),
  换运: (talk) => ledBy(nextChange(talk), tenYears(talk, THIS_DECADE, "运势")),
};

/** How the year, the month or the day stands that is asked about. */
const momentIn = ({ person, now }: Talk, time: AskedTime | undefined): Moment | undefined =>
  time?.unit === "year" || time?.unit === "month" || time?.unit === "day"
    ? momentOf(person, time, "运势", now)
    : undefined;

/** 掉牙是不是家里要出事 is afraid of what may come. */
const FEARS = /[会要][^了]{0,3}(出.{0,2}事|倒霉)|灾|预兆|吉利/;

/** Whoever complains speaks of now, or of what has been. */
function troubles(talk: Talk): Found {
  const { told, now, question } = talk;
  const time = talk.time ?? { unit: "year", year: runningYear(now) };
  // 什么时候能好 wants to know of better ones.
  const isFarAhead = time.unit === "years" && time.to >= yearAt(now) + YEARS_AHEAD - 1;
  if (time.unit === "years") return inTime(talk, { isHard: !isFarAhead, ...time }, "运势");
  const { lead, ...found } = inTime(talk, time, "运势");
  const moment = momentIn(talk, time);
  const isHard = moment !== undefined && isLower(moment.place);
  // Nobody hears that such a fear is right.
  const isFelt = moment && moment.year.year <= yearAt(now) && !(isHard && FEARS.test(question));
  const felt = isFelt ? wordingOf(phrases.felt[isHard ? "hard" : "fine"], told) : "";
  return { ...found, lead: felt + inOne(lead) };
}

/** What to do: as a time stands that is named, else as the birth wants it. */
function remedies(talk: Talk): Found {
  const moment = momentIn(talk, talk.time);
  return moment && talk.time
    ? ledBy(adviceFor(moment.place, "运势", talk), inTime(talk, talk.time, "运势"))
    : whatHelps(talk);
}
