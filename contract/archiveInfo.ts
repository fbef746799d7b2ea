import { HourUnknown } from "#contract/birthOf.ts";
import { isRecord, optional, optionalRecord } from "#contract/strict.ts";
import { listOf } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/**
 * What the server computes of a birth for the information tab. What is missing stays missing, but one value of the
 * wrong type spoils the whole answer, for its parts depend on each other.
 */

const text = optional(z.string());
const asText = optional(z.unknown().transform(String));
const texts = optional(z.array(z.unknown().transform(String)).readonly());

/** One of the five roles that the elements play. */
export const XiJiItem = z.object({
  /** 喜神, 用神, 闲神, 仇神 or 忌神. */
  title: z.string(),
  wuXing: z.string(),
  desc: z.string(),
  shiShen: text,
});
export type XiJiItem = Readonly<z.infer<typeof XiJiItem>>;

/** One of the five elements of a chart. */
export const WuXingItem = z.object({
  name: z.string(),
  /** How many of the eight characters have the element, and how many stems, the hidden ones included. */
  num: z.int(),
  cangGanNum: z.int(),
  shiShen: z.string(),
  /** The share of the chart's power, in percent. */
  ratio: z.number(),
});
export type WuXingItem = Readonly<z.infer<typeof WuXingItem>>;

/** One character of a name. */
export const HanziWuxingVo = z.record(z.string(), z.unknown()).transform(({ text, wuxing, wuXing }) => ({
  text: String(text ?? ""),
  wuxing: String(wuxing ?? wuXing ?? "").trim() || undefined,
}));
export type HanziWuxingVo = Readonly<z.infer<typeof HanziWuxingVo>>;

/** A direction that suits a life gua. */
const BenmingguaDirectionModel = z.object({
  name: z.string(),
  term: z.string(),
  direction: z.string(),
  theme: z.string(),
  text: z.string(),
  description: z.string(),
});

export const BenmingguaExplanationModel = z.object({
  gua: z.string(),
  summary: z.string(),
  suggestion: z.string(),
  directions: z.array(BenmingguaDirectionModel).readonly(),
});
export type BenmingguaExplanationModel = Readonly<z.infer<typeof BenmingguaExplanationModel>>;

/** Four characters, year to hour, in a text or a list. */
const signs = z
  .unknown()
  .transform((value): readonly string[] | undefined => {
    const list = typeof value === "string" ? [...value.trim()] : Array.isArray(value) ? value.map(String) : [];
    return list.length ? list : undefined;
  })
  .optional();

const Fields = z.object({
  name: text,
  /** 0 male, 1 female. */
  gender: optional(z.int()),
  age: asText,
  shengxiao: asText,
  yinli: text,
  yangli: text,
  hourUnknown: HourUnknown,
  /** 2001-05-20 10:30:00 */
  birthSolarTime: text,
  /** The same instant in Beijing, by which solar terms are counted: 2001-05-20 10:30 */
  beijingTime: text,
  country: text,
  bjTime: text,
  ztime: text,
  birthAddress: text,
  /** 人元司令分野 */
  ryslfy: text,
  /** Pieces of one line; every second one stands out. */
  birthJieQi: texts,
  /** 立夏：2001-05-05 18:45 */
  birthQianHouJieQi: texts,
  birthTianTiJieQi: texts,
  mingZhuWuXing: text,
  tianYunWuXing: text,
  xingZuo: text,
  xingXiu: text,
  taiYuan: text,
  kongWang: text,
  mingGong: text,
  shenGong: text,
  taiXi: text,
  mingGua: text,
  benmingguaExplanation: optionalRecord(BenmingguaExplanationModel),
  tianGan: signs,
  diZhi: signs,
  nianZhu: text,
  yueZhu: text,
  riZhu: text,
  shiZhu: text,
  nianZangGan: text,
  yueZangGan: text,
  riZangGan: text,
  shiZangGan: text,
  nianNaYin: text,
  yueNaYin: text,
  riNaYin: text,
  shiNaYin: text,
  wuXing: optional(z.array(WuXingItem).readonly()),
  /** 火旺, 土相, 木休, 水囚, 金死. */
  wxxqs: texts,
  xiJiList: optional(z.array(XiJiItem).readonly()),
  xijiExplain: text,
  /** 从弱, 弱, 偏弱, 均衡, 偏强, 强 or 从强. */
  qiangRuo: text,
  geJu: text,
  geJuExplain: text,
  shiShenZuHe: text,
  shiShenZuHeExplain: text,
  /** What holds while the member has not chosen otherwise. */
  defaultXiJiList: optional(z.array(XiJiItem).readonly()),
  defaultQiangRuo: text,
  defaultGeJu: text,
  defaultShiShenZuHe: text,
  /** How much of the chart helps the day stem, in percent, and how much does not. */
  tongDang: asText,
  yiDang: asText,
  /** What counts for them. */
  tongDangExplain: text,
  nameWxList: listOf(HanziWuxingVo)
    .transform((list) => {
      const named = list.filter(({ text }) => text);
      return named.length ? named : undefined;
    })
    .optional(),
});

/** Names under which the same values may come too. */
const renamed = (map: unknown) =>
  isRecord(map) && {
    ...map,
    shengxiao: map.shengxiao ?? map.shengXiao,
    nameWxList: map.nameWxList ?? map.nameWXList ?? map.name_wx_list,
  };

/** What "/member/archive/info/{id}" answers; the record itself reads as one too. */
export const ArchiveInfo = z.preprocess(renamed, Fields);
export type ArchiveInfo = Readonly<z.infer<typeof Fields>>;
