import { toSimplified } from "../script/toSimplified.ts";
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

const LABELLED = /姓名:?(.*?)(?=性[别別]|生肖|属相|屬相|年[龄齡]|出生|[乾坤]造|$)/;
/** A name before the gender; a long one is cut: 欧阳震华先生的...男. Women may be called 亚男, so the last sign counts. */
const BEFORE_GENDER = /^(?:我[是叫])?([\p{L}·]+?)(?:\.[.:]*|[,、])?\(?([男女](?!\(?[男女乾坤])|[乾坤]造)\)?[,、]?/u;
/** A name before the date, as people write in chats: 我是张伟，1990年… */
const BEFORE_DATE = /^(?:我[是叫])?(\p{Script=Han}{2,4})[,、:]?(?=\d{4}[-/.年])/u;
/** What stands there in charts: when terms begin, luck changes or somebody looked. */
const NO_PERSON =
  /^(立[春夏秋冬]|雨水|惊蛰|[春秋]分|清明|谷雨|[小大][满暑寒雪]|芒种|[夏冬]至|处暑|[白寒]露|霜降|今.|现在)$|[运历期]$|时间?$|日期?$|出生|生于|生辰|节气|更新|创建|开始|结束/;
const ALONE = /^[\p{L}·]{1,20}$/u;
/** What stands before 男 or 女, or above a date, and is no name. */
const NO_NAME = /^(元|日元|子|[岁歲]|性[别別]|[木火土金水]|.*(日期|生日|时间|時間|[历曆]))$/;
/** A date that was misread, goes on in the next line, or lacks its century: 1990-02- */
const CUT_DATE = /\d{4}[-/.年]|(?<!\d)\d\d年/;
/** What people number in their lists: 1. 张伟 */
const NUMBER = /^\(?\d{1,3}[.、:)]?(?=\p{Script=Han})/u;

/**
 * The births that a list or a chart shows. One begins with its name: after 姓名, before the gender, or alone above the
 * date. `unread` counts those of whom there is nothing but a date that cannot be.
 */
export function recordsIn(found: readonly FoundText[]): { records: FoundRecord[]; unread: number } {
  const texts = placeTexts(found);
  /** Each begins at one text. */
  const beginnings = new Map<PlacedText, FoundRecord>();
  const misdated = new Set<FoundRecord>();
  let record: FoundRecord | undefined;
  const begin = (text: PlacedText, name: string, gender?: 0 | 1) => {
    const unknown = { solar: undefined, lunar: undefined, place: undefined };
    record = { name, gender, ...unknown, pillars: [], top: text.y, bottom: text.y };
    beginnings.set(text, record);
  };

  for (const line of linesOf(texts)) {
    for (const [i, text] of line.entries()) {
      const next = line[i + 1];
      const whole = next && belongTogether(text.text, next.text) ? text.text + next.text : text.text;
      const named = nameIn(whole.replace(NUMBER, ""));
      const heading = /^姓名:?$/.test(text.text) && next ? next : text;
      if (named) begin(heading, named.name, named.gender);

      const plain = toSimplified(named?.rest ?? whole);
      const date = dateIn(plain);
      const above = date && !named && nameAbove(text, texts);
      if (above && !beginnings.has(above)) begin(above, above.text);
      if (!record) continue;
      if (date === "impossible" || (named && !date && CUT_DATE.test(plain))) misdated.add(record);
      else if (date) {
        record[date.calendarType === 0 ? "solar" : "lunar"] ??= {
          ...date,
          clock: date.clock ?? clockIn(next?.text ?? ""),
        };
        record.bottom = text.y;
      }
      record.gender ??= genderIn(plain);
      record.place ??= placeIn(plain);
    }
  }

  for (const { pillars, y } of pillarsAmong(texts)) {
    if (!record) begin({ text: "", left: 0, right: 0, y, height: 0 }, "");
    const distance = ({ top, bottom }: FoundRecord) => Math.max(top - y, y - bottom, 0);
    const [nearest] = [...beginnings.values()].sort((a, b) => distance(a) - distance(b));
    nearest?.pillars.push(pillars);
  }
  const isDated = ({ solar, lunar, pillars }: FoundRecord) => Boolean(solar || lunar) || pillars.length > 0;
  const records = [...beginnings.values()].filter(isDated);
  // Where others have no gender, 男 at the end belongs to the name.
  if (records.some(({ gender }) => gender === undefined))
    for (const [{ text }, record] of beginnings)
      if (text === `${record.name}男`) Object.assign(record, { name: text, gender: undefined });
  return { records, unread: [...misdated].filter((each) => !isDated(each)).length };
}

/** A label may stand apart from its value, and a name from its gender. */
const belongTogether = (text: string, next: string) =>
  /(姓名|性[别別]|出生.{0,3}):?$/.test(text) || /^\(?[男女]\)?$/.test(next);

const genderOf = (sign: string) => (/[男乾]/.test(sign) ? 0 : 1);

/** The name in a text, and what else the text tells. */
function nameIn(text: string): { name: string; gender?: 0 | 1; rest: string } | undefined {
  const labelled = LABELLED.exec(text);
  if (labelled) return labelled[1] ? { name: labelled[1], rest: text } : undefined;
  const [start = "", name = "", sign = ""] = BEFORE_GENDER.exec(text) ?? [];
  if (name) return NO_NAME.test(name) ? undefined : { name, gender: genderOf(sign), rest: text.slice(start.length) };
  const [before = "", writer = ""] = BEFORE_DATE.exec(text) ?? [];
  return writer && !NO_PERSON.test(toSimplified(writer))
    ? { name: writer, rest: text.slice(before.length) }
    : undefined;
}

function genderIn(text: string): 0 | 1 | undefined {
  const sign = /性别:?[男女]|[乾坤]造|元[男女]|[,、][男女]$/.exec(text);
  return sign ? genderOf(sign[0]) : undefined;
}

/** The text right above a date, if it may be a name. */
function nameAbove(date: PlacedText, texts: readonly PlacedText[]): PlacedText | undefined {
  const above = texts
    .filter(({ y, height }) => y < date.y - date.height / 2 && y > date.y - 3 * height)
    .filter(({ left, text }) => Math.abs(left - date.left) < 2 * date.height && !NO_NAME.test(text))
    .sort((a, b) => b.y - a.y)[0];
  return above && ALONE.test(above.text) ? above : undefined;
}
