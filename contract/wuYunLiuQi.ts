import { z } from "#contract/zod.ts";
import { Element } from "#engines/kairal/index.ts";
import { DA_YUN, SIX_QI } from "#engines/wuYunLiuQi/index.ts";

const movement = z.enum(Element.names);
const qi = z.enum(SIX_QI);

/** What is read of a moment: its year, and host and guest of the steps that run. */
export const WuYunLiuQiRequest = z.object({
  /** 水运太过 */
  daYun: z.enum(DA_YUN),
  siTian: qi,
  zaiQuan: qi,
  zhuYun: movement,
  keYun: movement,
  zhuQi: qi,
  keQi: qi,
});
export type WuYunLiuQiRequest = z.infer<typeof WuYunLiuQiRequest>;

/** How host and guest get along: 君临, 君位臣, 极度顺畅, and what that means. */
export const WuyunliuqiRelationCopyModel = z.object({
  relation: z.string(),
  term: z.string(),
  keyword: z.string(),
  text: z.string(),
});
export type WuyunliuqiRelationCopyModel = Readonly<z.infer<typeof WuyunliuqiRelationCopyModel>>;

/** The texts count together: a card without one of them would be wrong. */
export const WuyunliuqiCopyModel = z.object({
  daYunText: z.string(),
  siTianText: z.string(),
  zaiQuanText: z.string(),
  wuYun: WuyunliuqiRelationCopyModel,
  liuQi: WuyunliuqiRelationCopyModel,
});
export type WuyunliuqiCopyModel = Readonly<z.infer<typeof WuyunliuqiCopyModel>>;
