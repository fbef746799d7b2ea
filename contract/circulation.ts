import { ArchiveId } from "#contract/archive.ts";
import { integer, listOf, optional, text, texts } from "#contract/strict.ts";
import { z } from "#contract/zod.ts";

/** How the elements flow between the pillars. */

/** A relation between two columns; 0 is the leftmost one. */
export const CirculationRelation = z.object({
  /** 合土, 冲, 半会木 … */
  relation: text,
  indexList: listOf(z.int()),
});
export type CirculationRelation = z.infer<typeof CirculationRelation>;

/** How one of the eight characters acts on its neighbour: 0 to 3 the stems, year first, 4 to 7 the branches. */
export const SiZhuRelation = z.object({
  indexList: listOf(z.int()),
  /** 生, 克 or 助. */
  relation: text,
  relationKey: optional(z.string()),
});
export type SiZhuRelation = z.infer<typeof SiZhuRelation>;

/** What "/circulation/relation" answers. A pillar is its stem and its branch. */
export const CirculationRelationResponse = z.object({
  ganList: listOf(CirculationRelation),
  zhiList: listOf(CirculationRelation),
  siZhuList: listOf(SiZhuRelation),
  nianZhuGanZhi: texts,
  yueZhuGanZhi: texts,
  riZhuGanZhi: texts,
  shiZhuGanZhi: texts,
  liuNianGanZhi: texts,
  daYunGanZhi: texts,
});
export type CirculationRelationResponse = z.infer<typeof CirculationRelationResponse>;

/** The two switches of a record, 1 for on. */
export const CirculationConfig = z.object({
  /** The arrows between the pillars of the birth. */
  sizhuLiutong: integer(),
  /** The columns of flowing year and luck. */
  dayunLiunian: integer(),
});
export type CirculationConfig = z.infer<typeof CirculationConfig>;

const onOrOff = z.union([z.literal(0), z.literal(1)]);

/** Both switches of a record are sent together. */
export const CirculationChange = z.object({ archiveId: ArchiveId, sizhuLiutong: onOrOff, dayunLiunian: onOrOff });
