import { z } from "#contract/zod.ts";

/**
 * How a birth answers a filter:
 * - `equal`: it has this value,
 * - `sign`: at one of its eight places it has this character, or this ten god,
 * - `signs`: it has each of these characters as often as they are listed,
 * - `all`: it has all of these,
 * - `among`: its own value is one of these,
 * - `helper`: its day stem is this to that of another person.
 * Several values are one text, joined by commas.
 */
export type FilterKind = "equal" | "sign" | "signs" | "all" | "among" | "helper";

/** What the archive is searched by, beside the name. A birth is found when it answers all that is asked. */
export const archiveFilters = {
  gender: "equal",
  tagId: "equal",
  nianGan: "sign",
  nianZhi: "sign",
  yueGan: "sign",
  yueZhi: "sign",
  riGan: "sign",
  riZhi: "sign",
  shiGan: "sign",
  shiZhi: "sign",
  ganzhi: "signs",
  /** The elements from 旺 to 死. */
  wxxqs: "equal",
  countryCode: "equal",
  provCode: "equal",
  cityCode: "equal",
  areaCode: "equal",
  shensha: "all",
  // 喜, 用, 闲, 仇, 忌
  xi: "among",
  xiang: "among",
  xian: "among",
  chou: "among",
  ji: "among",
  geJu: "among",
  occupa: "among",
  educa: "among",
  wealth: "among",
  marriage: "among",
  /** The person, and whom they look for: 1 合作贵人, 2 领导贵人, 3 下属贵人, 4 财富贵人. One without the other says nothing. */
  archiveId: "helper",
  guiRenType: "helper",
} as const satisfies Readonly<Record<string, FilterKind>>;
export type FilterKey = keyof typeof archiveFilters;

/** An empty value asks for nothing. */
const asked = z
  .union([z.string().max(1000), z.number()])
  .nullish()
  .transform((value) => String(value ?? "") || undefined);

/** What is asked for by each filter. */
export const ArchiveFilter = z.object(
  Object.fromEntries(Object.keys(archiveFilters).map((key) => [key, asked])) as Record<FilterKey, typeof asked>,
);
export type ArchiveFilter = z.infer<typeof ArchiveFilter>;
