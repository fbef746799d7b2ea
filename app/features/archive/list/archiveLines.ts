import { text } from "#app/core/i18n/t.ts";
import { type ArchiveAzItem, REMINDERS, SELF } from "../azItems.ts";

/** A line of the list: a heading, or a birth below it. */
export interface ArchiveLine {
  readonly key: string;
  readonly tag: string;
  /** Nothing for a heading. */
  readonly item?: ArchiveAzItem;
  readonly isFirst: boolean;
  readonly isLast: boolean;
  readonly height: number;
  /** How far it lies below the first one. */
  readonly start: number;
}

const ROW = 72;
/** Room above what stands apart. */
const GAP = 12;
const LETTER = 28;
const REMINDER = 32;

const headingHeight = (tag: string) => (tag === SELF ? 0 : REMINDERS.includes(tag) ? REMINDER + GAP : LETTER);

/** Headings and births in the order in which they are shown, each with its place. */
export function archiveLines(items: readonly ArchiveAzItem[]): ArchiveLine[] {
  const lines: ArchiveLine[] = [];
  let start = 0;
  const add = (line: Omit<ArchiveLine, "start">) => {
    lines.push({ ...line, start });
    start += line.height;
  };
  items.forEach((item, i) => {
    const { id, tag } = item;
    const isFirst = items[i - 1]?.tag !== tag;
    const isLast = items[i + 1]?.tag !== tag;
    const heading = headingHeight(tag);
    if (isFirst && heading) add({ key: tag, tag, isFirst, isLast: false, height: heading });
    add({ key: id, tag, item, isFirst, isLast, height: tag === SELF ? ROW + GAP : ROW });
  });
  return lines;
}

const SHORT: Readonly<Record<string, string>> = { suiYun: text("岁"), daYun: "大", birthday: "", [SELF]: "" };

/** How the index names a heading; nothing for who always stands at the top. */
export const letterOf = (tag: string): string => SHORT[tag] ?? tag;

/** The letters of the index, each with its first line. */
export function letterLines(lines: readonly ArchiveLine[]): ReadonlyMap<string, ArchiveLine> {
  const letters = new Map<string, ArchiveLine>();
  for (const line of lines) {
    const letter = letterOf(line.tag);
    if (letter && !letters.has(letter)) letters.set(letter, line);
  }
  return letters;
}

/** The letter of the line at this distance from the top. */
export const letterAt = (lines: readonly ArchiveLine[], offset: number): string =>
  letterOf(lines.findLast(({ start }) => start <= Math.max(0, offset))?.tag ?? "");
