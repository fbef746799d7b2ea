import { matterOf } from "./matters.ts";
import type { About, Reading, Readings } from "./Talk.ts";
import { birth } from "./topics/birth.ts";
import { career } from "./topics/career.ts";
import { character } from "./topics/character.ts";
import { classics } from "./topics/classics.ts";
import { days } from "./topics/days.ts";
import { directions } from "./topics/directions.ts";
import { elements } from "./topics/elements.ts";
import { hours } from "./topics/hours.ts";
import { love } from "./topics/love.ts";
import { luck } from "./topics/luck.ts";
import { pattern } from "./topics/pattern.ts";
import { spirits } from "./topics/spirits.ts";
import { strength } from "./topics/strength.ts";
import { study } from "./topics/study.ts";
import { taiSui } from "./topics/taiSui.ts";
import { tenGods } from "./topics/tenGods.ts";
import { wealth } from "./topics/wealth.ts";
import { ziwei } from "./topics/ziwei.ts";

/** What a chart tells of, each by its matters. */
export const topics = {
  事业: career,
  财富: wealth,
  感情: love,
  学业: study,
  运势: luck,
  太岁: taiSui,
  五行: elements,
  强弱: strength,
  格局: pattern,
  性格: character,
  十神: tenGods,
  神煞: spirits,
  紫微: ziwei,
  生辰: birth,
  择日: days,
  时辰: hours,
  方位: directions,
  古籍: classics,
} satisfies Record<string, Readings>;

/** To these sentences alone are the answer. */
type WithoutChart = "健康" | "自己" | "问候" | "平安" | "题外" | "不懂" | "急救" | "危急";

export type Topic = keyof typeof topics | WithoutChart;

const byTopic: Readonly<Partial<Record<Topic, Readings>>> = topics;

/** What tells of a matter, if a chart does: where a text is the whole answer, none does. */
export function readingOf({ topic, matter = "" }: About): Reading | undefined {
  const readings = byTopic[topic];
  return readings?.[matter] ?? (matterOf({ topic, matter })?.whole ? undefined : readings?.[""]);
}
