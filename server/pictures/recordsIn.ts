import { toSimplified } from "../toSimplified.ts";
import { clockIn, dateIn, type FoundDate } from "./dateIn.ts";
import { pillarsAmong } from "./pillarsAmong.ts";
import { placeIn } from "./placeIn.ts";
import { linesOf, type PlacedText, placeTexts } from "./placeTexts.ts";
import type { FoundText } from "./readTexts.ts";

/** What a picture tells of one birth. */
export interface FoundRecord {
  name: string;
  gender: 0 | 1 | undefined;
  solar: FoundDate | undefined;
  lunar: FoundDate | undefined;
  place: ReturnType<typeof placeIn>;
  /** All that may be the four pillars, the likeliest first. */
  pillars: (readonly string[])[];
  /** From its name to its last date. */
  top: number;
  bottom: number;
}

/** A name before the gender. Some women are called 亚男, so the last sign of a gender is the one. */
const NAME_AND_GENDER = /^([\p{L}·]+?)\(?([男女](?!\(?[男女乾坤])|[乾坤]造)/u;
const NAME = /姓名:?(.*?)(?=性[别別]|生肖|属相|屬相|年[龄齡]|出生|[乾坤]造|$)/;
const ALONE = /^[\p{L}·]{1,20}$/u;
/** What stands before 男 or 女, or above a date, and is no name. */
const NO_NAME = /^(元|日元|子|性[别別]|[木火土金水]|.*(日期|生日|时间|時間|[历曆]))$/;

/**
 * The births that a list or a chart shows. One begins with its name: after 姓名, before the gender, or alone above the
 * date.
 */
export function recordsIn(found: readonly FoundText[]): FoundRecord[] {
  const texts = placeTexts(found);
  const records: FoundRecord[] = [];
  const names = new Set<PlacedText>();

  const begin = (name: string, text: PlacedText) => {
    names.add(text);
    const unknown = { gender: undefined, solar: undefined, lunar: undefined, place: undefined };
    const record: FoundRecord = { name, ...unknown, pillars: [], top: text.y, bottom: text.y };
    records.push(record);
    return record;
  };

  for (const line of linesOf(texts)) {
    for (const [i, text] of line.entries()) {
      // The value of a label may stand apart from it.
      const next = line[i + 1];
      const isSplit = /(姓名|性[别別]|出生.{0,3}):?$/.test(text.text) || /^\(?[男女]\)?$/.test(next?.text ?? "");
      const whole = isSplit && next ? text.text + next.text : text.text;
      const labelled = NAME.exec(whole)?.[1];
      const [start = "", name = "", gender = ""] = (labelled === undefined && NAME_AND_GENDER.exec(whole)) || [];
      const isNamed = name && !NO_NAME.test(name);
      if (labelled) begin(labelled, text);
      else if (isNamed) begin(name, text).gender = /[男乾]/.test(gender) ? 0 : 1;

      const plain = toSimplified(isNamed ? whole.slice(start.length).replace(/^\)/, "") : whole);
      const date = dateIn(plain);
      const above = date && nameAbove(text, texts);
      if (above && !names.has(above)) begin(above.text, above);
      const record = records.at(-1);
      if (!record) continue;
      if (date) {
        record[date.calendarType === 0 ? "solar" : "lunar"] ??= {
          ...date,
          clock: date.clock ?? clockIn(next?.text ?? ""),
        };
        record.bottom = Math.max(record.bottom, text.y);
      }
      const sign = /性别:?([男女])|([乾坤])造|元([男女])/.exec(plain)?.slice(1).find(Boolean);
      if (sign) record.gender ??= /[男乾]/.test(sign) ? 0 : 1;
      record.place ??= placeIn(plain);
    }
  }

  for (const { pillars, y } of pillarsAmong(texts)) {
    const distance = ({ top, bottom }: FoundRecord) => Math.max(top - y, y - bottom, 0);
    const nearest = records.toSorted((a, b) => distance(a) - distance(b))[0];
    (nearest ?? begin("", { text: "", left: 0, right: 0, y, height: 0 })).pillars.push(pillars);
  }
  const known = records.filter(({ solar, lunar, pillars }) => solar || lunar || pillars.length > 0);
  // Where the others have none, 男 at the end belongs to the name.
  for (const record of known) {
    const isName = [...names].some(({ text }) => text === `${record.name}男`);
    if (isName && known.some(({ gender }) => gender === undefined))
      Object.assign(record, { name: `${record.name}男`, gender: undefined });
  }
  return known;
}

/** The text right above a date, if it may be a name. */
function nameAbove(date: PlacedText, texts: readonly PlacedText[]): PlacedText | undefined {
  const above = texts
    .filter(({ y, height }) => y < date.y - date.height / 2 && y > date.y - 3 * height)
    .filter(({ left, text }) => Math.abs(left - date.left) < 2 * date.height && !NO_NAME.test(text))
    .sort((a, b) => b.y - a.y)[0];
  return above && ALONE.test(above.text) ? above : undefined;
}
