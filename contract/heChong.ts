import { anyText, optional } from "#contract/strict.ts";
import { listOf } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** How a later pillar meets the birth: as an enemy (天克地冲) or as a friend (天合地合). */
export const CHONG = 1;
export const HE = 2;

function wholeNumber(value: unknown): number | undefined {
  if (typeof value === "number") return Math.trunc(value);
  const text = String(value).trim();
  return /^[+-]?\d+$/.test(text) ? Number(text) : undefined;
}

/** 1 when it is so, in whatever way that is written; a false, "0" and "" count as missing. */
export const flag = optional(
  z.unknown().transform((value) => {
    if (typeof value === "number") return wholeNumber(value);
    return /^\s*true\s*$/i.test(String(value)) ? 1 : wholeNumber(value) || undefined;
  }),
);

const any = z.unknown().optional();

export const HeChongItem = z
  .object({ name: any, label: any, type: any, Type: any })
  .transform(({ name, label, type, Type }) => ({
    /** The pillars that are met, as 年 or 月时. */
    name: anyText.parse(name ?? label),
    type: wholeNumber(type ?? Type) ?? CHONG,
  }));
export type HeChongItem = z.infer<typeof HeChongItem>;

/** Missing as well when none of them can be read. */
export const heChongList = optional(listOf(HeChongItem).transform((items) => (items.length > 0 ? items : undefined)));

interface Marked {
  readonly isHe?: number | undefined;
  readonly isChong?: number | undefined;
  readonly heChongList?: readonly HeChongItem[] | undefined;
}

/** A period with its tags, and with the two flags that follow from them. A flag of its own counts more. */
export function withFlags<Period extends Marked>(period: Period): Period {
  const has = (wanted: number) => (period.heChongList?.some(({ type }) => type === wanted) ? 1 : undefined);
  return { ...period, isHe: period.isHe ?? has(HE), isChong: period.isChong ?? has(CHONG) };
}
