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
  const births = new Births(texts);
  for (const line of linesOf(texts)) for (const place of line.keys()) births.read(line, place);
  for (const { pillars, y } of pillarsAmong(texts)) births.addPillars(pillars, y);
  births.endNames();
  const { records, unread } = births;
  return { records, unread };
}

/** A date without a clock or its minutes, which may follow it. */
interface Clockless {
  readonly text: PlacedText;
  readonly after: string;
  keep(clock: string): void;
}

/** The births of a picture while its texts are read, one after the other. */
class Births {
  /** Each begins at one text. */
  private readonly beginnings = new Map<PlacedText, FoundRecord>();
  /** The one that is being read. */
  private record: FoundRecord | undefined;
  private readonly misdated = new Set<FoundRecord>();
  /** Dates that belong to nobody whose name could be read. */
  private strangers = 0;
  private clockless: Clockless[] = [];

  constructor(private readonly texts: readonly PlacedText[]) {}

  get records(): FoundRecord[] {
    return [...this.beginnings.values()].filter(isDated);
  }

  get unread(): number {
    return this.strangers + [...this.misdated].filter((each) => !isDated(each)).length;
  }

  read(line: readonly PlacedText[], place: number) {
    const [text, next] = line.slice(place) as [PlacedText, PlacedText?];
    const isJoined = next && (belongTogether(text.text, next.text) || isRow(line, place, this.texts));
    const whole = usualDates(isJoined ? text.text + next.text : text.text);
    const named = nameIn(whole.replace(NUMBER, ""));
    if (named) this.begin(/^姓名:?$/.test(text.text) && next ? next : text, named.name, named.gender);

    const plain = toSimplified(named?.rest ?? whole);
    const date = dateIn(plain) ?? (named && dateBefore(line, place));
    if (date && !named) this.beginWithout(date, text, plain);
    const { record } = this;
    if (!record) return;
    const isCut = !date && (named || /生日|出生|^\d{4}年/.test(plain)) && CUT_DATE.test(plain);
    if (date === "impossible" || isCut) this.misdated.add(record);
    else if (date) this.addDate(record, date, text, plain);
    else if (!named) this.addClock(text, plain);
    record.gender ??= genderIn(plain);
    record.place ??= placeIn(plain);
  }

  /** To the birth that stands nearest. */
  addPillars(pillars: readonly string[], y: number) {
    if (!this.record) this.begin({ text: "", left: 0, right: 0, y, height: 0 }, "");
    const distance = ({ top, bottom }: FoundRecord) => Math.max(top - y, y - bottom, 0);
    const [nearest] = [...this.beginnings.values()].sort((a, b) => distance(a) - distance(b));
    nearest?.pillars.push(pillars);
  }

  /** Where others have no gender, 男 at the end belongs to the name. */
  endNames() {
    if (this.records.every(({ gender }) => gender !== undefined)) return;
    for (const [{ text }, record] of this.beginnings)
      if (text === `${record.name}男`) Object.assign(record, { name: text, gender: undefined });
  }

  private begin(text: PlacedText, name: string, gender?: 0 | 1) {
    const unknown = { solar: undefined, lunar: undefined, place: undefined };
    this.record = { name, gender, ...unknown, pillars: [], top: text.y, bottom: text.y };
    this.beginnings.set(text, this.record);
  }

  /** A date without a name beside it may have one above. */
  private beginWithout(date: FoundDate | "impossible", text: PlacedText, plain: string) {
    const above = nameAbove(text, this.texts);
    if (above && !this.beginnings.has(above)) this.begin(above, above.text);
    if (above || date === "impossible" || (this.record && isBirthOf(this.record, date))) return;
    // Whoever writes a date and a gender means somebody, also without a name.
    if (genderIn(plain)) this.begin(text, "");
  }

  private addDate(record: FoundRecord, date: FoundDate & { after: string }, text: PlacedText, plain: string) {
    const kind = date.calendarType === 0 ? "solar" : "lunar";
    const known = record[kind];
    if (!isBirthOf(record, date)) this.strangers += known ? 0 : 1;
    else if (!known || (known.date === date.date && !known.clock)) {
      const keep = (clock: string | undefined) => {
        record[kind] = { ...date, clock };
      };
      keep(date.clock);
      record.bottom = text.y;
      if (!date.clock || /[点时:]$/.test(plain)) this.clockless.push({ text, after: date.after, keep });
    }
  }

  private addClock(text: PlacedText, plain: string) {
    const dated = this.clockless.findLast((each) => follows(each.text, text));
    const clock = dated && clockFirstIn(dated.after + plain);
    if (!clock) return;
    dated.keep(clock);
    this.clockless = this.clockless.filter((each) => each !== dated);
  }
}

const isDated = ({ solar, lunar, pillars }: FoundRecord) => Boolean(solar || lunar) || pillars.length > 0;

/** The date that stands before a name in its line. */
function dateBefore(line: readonly PlacedText[], place: number) {
  const before = line.slice(0, place).map(({ text }) => text);
  return dateIn(toSimplified(usualDates(before.join(""))));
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

/** The text right above a date, if it may be a name. The elements of its signs may stand between. */
function nameAbove(date: PlacedText, texts: readonly PlacedText[]): PlacedText | undefined {
  const above = texts
    .filter(({ y, height }) => y < date.y - date.height / 2 && y > date.y - 3 * height)
    .filter(({ left, text }) => Math.abs(left - date.left) < 2 * date.height && !NO_NAME.test(text))
    .sort((a, b) => b.y - a.y);
  const name = above.find(({ text }) => !/^[木火土金水]+$/.test(text)) ?? above[0];
  return name && ALONE.test(name.text) ? name : undefined;
}
