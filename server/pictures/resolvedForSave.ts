import type { ArchiveImportVo } from "#contract/archiveImport.ts";
import { BaZiUtil, birthChart, clockText, readBirthTime } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { positionOf } from "../records/places.ts";
import type { FoundRecord } from "./recordsIn.ts";

const nowhere = { birthAddress: "", countryCode: "", provCode: "", cityCode: "", areaCode: "" };

/**
 * The birth that a picture tells of, with a time that can be saved. A stated date always stays; pillars only fill what
 * is missing: the clock, or without a date the latest past moment that has them.
 */
export function resolvedForSave(found: FoundRecord, now: WallTime): ArchiveImportVo {
  const { name, gender = 0, solar, lunar, place = nowhere } = found;
  const { date, calendarType } = solar ?? lunar ?? { date: "", calendarType: 0 };
  const moment = (clock: string) => clockText(readBirthTime(`${date} ${clock}`, calendarType === 1));
  const fits = (time: string) => (pillars: readonly string[]) => hasPillars(time, place, pillars);

  const resolved = (birthTime: string, pillars: readonly string[] = [], pillarsDiffer = 0) => ({
    ...{ name, gender, birthTime, calendarType, pillarsDiffer, ...place },
    tianGan: pillars.map((pillar) => pillar.charAt(0)).join(""),
    diZhi: pillars.map((pillar) => pillar.charAt(1)).join(""),
  });

  if (!date) {
    const [pillars = []] = found.pillars;
    const past = BaZiUtil.getTime(pillars.join()).find(({ solarTime }) => solarTime < clockText(now));
    return resolved(past?.solarTime ?? "", pillars);
  }

  // Midnight often stands for an unknown hour.
  const stated = solar?.clock ?? lunar?.clock;
  if (!stated || stated === "00:00") {
    for (const pillars of found.pillars) {
      const times = [...BaZiUtil.getTime(pillars.join()).map(({ solarTime }) => solarTime), moment("23:00")];
      const time = times.find((each) => each.startsWith(moment("00:00").slice(0, 10)) && fits(each)(pillars));
      if (time) return resolved(`${date} ${time.slice(-5)}`, pillars);
    }
  }
  if (!stated) return resolved(date, found.pillars[0]);

  const birthTime = `${date} ${stated}`;
  const [first] = found.pillars;
  const shown = found.pillars.find(fits(moment(stated))) ?? first;
  return shown
    ? resolved(birthTime, shown, fits(moment(stated))(shown) ? 0 : 1)
    : resolved(birthTime, BaZiUtil.dateTimeToSiZhu(birthTime, calendarType).split(","));
}

/** Every usual way to count: by the clock or the sun, days from 23:00 or midnight, years from 立春 or the new moon. */
const COUNTS = [true, false].flatMap((trueSolarTime) =>
  [true, false].flatMap((summerTime) =>
    [0, 1].flatMap((ziShiWeiMing) =>
      [1, 2].map((xinNianQiShi) => ({ trueSolarTime, summerTime, ziShiWeiMing, xinNianQiShi })),
    ),
  ),
);

function hasPillars(solarTime: string, place: typeof nowhere, pillars: readonly string[]): boolean {
  const birth = { clock: readBirthTime(solarTime, false), ...positionOf(place) };
  return COUNTS.some((count) => birthChart({ ...birth, ...count }, count).pillars.join() === pillars.join());
}
