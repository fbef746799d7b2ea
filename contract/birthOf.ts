import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";
import { type Birth, type FourPillars, pillarsNamed } from "#engines/bazi/index.ts";
import { Lunar, Solar } from "#engines/lunar_calendar/index.ts";

/** 1 when only the day of a birth is known. Its chart is that of noon, and nothing that comes of the hour counts. */
export const HourUnknown = z.literal(1).optional().catch(undefined);

/** A time of a birth as far as it is known: its hour, written last, may be missing. */
export const knownPart = ({ hourUnknown }: { readonly hourUnknown?: 1 | undefined }, time: string): string =>
  hourUnknown ? time.replace(/\S+$/, "时辰不详") : time;

/** What the answer about a record says of its moment. */
export const BirthFields = z.object({
  /** 1 when the date is a lunar one; `runYue` is 1 in a leap month. */
  calendarType: tolerant.number,
  year: tolerant.integer,
  month: tolerant.integer,
  day: tolerant.integer,
  hour: tolerant.integer,
  minute: tolerant.integer,
  runYue: tolerant.number,
  zone: z.string().catch("Asia/Chongqing"),
  /** Degrees east; missing when the place is unknown. */
  lng: z.number().optional().catch(undefined),
  summerTime: tolerant.number,
  /** 1 when the sun over the place counts for the four pillars, not the clock. */
  zhenTaiYangShi: tolerant.number,
  hourUnknown: HourUnknown,
  /** 1 when four pillars were entered; `tianGan` and `diZhi` are then theirs, year to hour. */
  paipanType: tolerant.number,
  tianGan: tolerant.text,
  diZhi: tolerant.text,
});
export type BirthFields = Readonly<z.infer<typeof BirthFields>>;

/** The birth that a record tells of. Each kind of chart chooses for itself whether the sun over the place counts. */
export const birthOf = (
  record: BirthFields,
  trueSolarTime: boolean,
): Birth & { readonly pillars: FourPillars | undefined } => ({
  clock: clockOf(record),
  zone: record.zone,
  longitude: record.lng,
  summerTime: record.summerTime === 1,
  trueSolarTime: trueSolarTime && !record.hourUnknown,
  pillars: record.paipanType === 1 ? pillarsIn(record) : undefined,
});

/** What the clocks showed, in the solar calendar. Throws when there was no such time. */
function clockOf({ calendarType, year, month, day, hour, minute, runYue }: BirthFields): Solar {
  return calendarType === 1
    ? Lunar.fromYmdHms(year, runYue ? -month : month, day, hour, minute, 0).getSolar()
    : Solar.fromYmdHms(year, month, day, hour, minute, 0);
}

interface StemsAndBranches {
  readonly tianGan: string;
  readonly diZhi: string;
}

/** 庚午, 戊寅, 己巳, 辛未 for 庚戊己辛 and 午寅巳未. */
export const pillarNames = ({ tianGan, diZhi }: StemsAndBranches): string[] =>
  Array.from(tianGan, (stem, place) => stem + diZhi.charAt(place));

/** Throws unless the four stems and the four branches make pillars. */
export const pillarsIn = (record: StemsAndBranches): FourPillars => pillarsNamed(pillarNames(record));
