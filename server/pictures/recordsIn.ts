import { clockFirstIn } from "#engines/civilCalendar/index.ts";
import { toSimplified } from "../script/toSimplified.ts";
import { areOneDay, dateIn, type FoundDate, usualDates } from "./dateIn.ts";
import { genderIn, NO_NAME, nameIn } from "./nameIn.ts";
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

const ALONE = /^[\p{L}·]{1,20}$/u;
/** A date that was misread, goes on in the next line, or lacks its century: 1990-02- */
const CUT_DATE = /\d{4}[-/.年]|(?<!\d)\d\d年/;
/** What people number in their lists: 1. 张伟 */
const NUMBER = /^\(?\d{1,3}[.、:)]?(?=\p{Script=Han})(?![年月日号时時点點分岁歲])/u;

/**
 * The births that a list, a chart or a chat shows. One begins with its name: after 姓名, before the gender, beside the
 * date or alone above it. `unread` counts dates that cannot be, and those of people whose name was not read.
 */
export function recordsIn(found: readonly FoundText[]): { records: FoundRecord[]; unread: number } {
  const texts = placeTexts(found);
  /** Each begins at one text. */
  const beginnings = new Map<PlacedText, FoundRecord>();
  const misdated = new Set<FoundRecord>();
  /** Dates that belong to nobody whose name could be read. */
  let strangers = 0;
  let record: FoundRecord | undefined;
  /** Dates without a clock or its minutes, which may follow them. */
  let lackClocks: { text: PlacedText; after: string; keep(clock: string): void }[] = [];
  const begin = (text: PlacedText, name: string, gender?: 0 | 1) => {
    const unknown = { solar: undefined, lunar: undefined, place: undefined };
    record = { name, gender, ...unknown, pillars: [], top: text.y, bottom: text.y };
    beginnings.set(text, record);
  };

  for (const line of linesOf(texts)) {
    for (const [i, text] of line.entries()) {
      const next = line[i + 1];
      const isJoined = next && (belongTogether(text.text, next.text) || isRow(line, i, texts));
      const whole = usualDates(isJoined ? text.text + next.text : text.text);
      const named = nameIn(whole.replace(NUMBER, ""));
      const heading = /^姓名:?$/.test(text.text) && next ? next : text;
      if (named) begin(heading, named.name, named.gender);

      const plain = toSimplified(named?.rest ?? whole);
      const before = line.slice(0, i).map(({ text }) => text);
      const date = dateIn(plain) ?? (named && dateIn(toSimplified(usualDates(before.join("")))));
      const above = date && !named && nameAbove(text, texts);
      if (above && !beginnings.has(above)) begin(above, above.text);
      const isOther = date && date !== "impossible" && !(record && isBirthOf(record, date));
      // Whoever writes a date and a gender means somebody, also without a name.
      if (isOther && !named && !above && genderIn(plain)) begin(text, "");
      if (!record) continue;
      if (date === "impossible" || (!date && (named || /生日|出生|^\d{4}年/.test(plain)) && CUT_DATE.test(plain)))
        misdated.add(record);
      else if (date) {
        const [person, kind] = [record, date.calendarType === 0 ? "solar" : "lunar"] as const;
        const known = person[kind];
        if (!isBirthOf(person, date)) strangers += known ? 0 : 1;
        else if (!known || (known.date === date.date && !known.clock)) {
          const keep = (clock: string | undefined) => {
            person[kind] = { ...date, clock };
          };
          keep(date.clock);
          person.bottom = text.y;
          if (!date.clock || /[点时:]$/.test(plain)) lackClocks.push({ text, after: date.after, keep });
        }
      } else if (!named) {
        const dated = lackClocks.findLast((each) => follows(each.text, text));
        const clock = dated && clockFirstIn(dated.after + plain);
        if (clock) {
          dated.keep(clock);
          lackClocks = lackClocks.filter((each) => each !== dated);
        }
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
  return { records, unread: strangers + [...misdated].filter((each) => !isDated(each)).length };
}

/** Whether a date may be that of somebody of whom another one may be known already. */
function isBirthOf({ solar, lunar }: FoundRecord, date: FoundDate): boolean {
  const known = solar ?? lunar;
  return !known || areOneDay(known, date);
}

/** A label may stand apart from its value, and a name from its gender. */
const belongTogether = (text: string, next: string) =>
  /(姓名|性[别別]|出生.{0,3}):?$/.test(text) || /^\(?[男女]\)?[,、]?($|\d{4})/.test(next);

/** Whether a table has a name here and the date beside it: its row tells a gender further on, or its column is headed so. */
function isRow(line: readonly PlacedText[], place: number, texts: readonly PlacedText[]): boolean {
  const [name, date, ...others] = line.slice(place);
  if (
    !name ||
    NO_NAME.test(name.text) ||
    !/^\p{Script=Han}{2,4}$/u.test(name.text) ||
    !/^\d{4}[-/.年]\d/.test(date?.text ?? "")
  )
    return false;
  const isHeading = ({ text, left, y }: PlacedText) =>
    text === "姓名" && y < name.y && Math.abs(left - name.left) < 2 * name.height;
  return others.some(({ text }) => /^[男女]$/.test(text)) || texts.some(isHeading);
}

/** Whether a text goes on where another one ended: beside it or in the next line. */
const follows = (text: PlacedText, next: PlacedText) =>
  Math.abs(next.y - text.y) < text.height / 2 ||
  (next.y > text.y && next.y < text.y + 3 * text.height && Math.abs(next.left - text.left) < 2 * text.height);

/** The text right above a date, if it may be a name. */
function nameAbove(date: PlacedText, texts: readonly PlacedText[]): PlacedText | undefined {
  const above = texts
    .filter(({ y, height }) => y < date.y - date.height / 2 && y > date.y - 3 * height)
    .filter(({ left, text }) => Math.abs(left - date.left) < 2 * date.height && !NO_NAME.test(text))
    .sort((a, b) => b.y - a.y)[0];
  return above && ALONE.test(above.text) ? above : undefined;
}
