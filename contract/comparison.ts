import { paging } from "#contract/paging.ts";
import { exactInteger, exactListOf, exactText, exactTexts, optional, textUpTo } from "#contract/strict.ts";
import { z } from "#contract/zod.ts";

/** People are compared by what their charts say (a composite), or their charts are shown one after another. */
export const ComparisonKind = z.enum(["hepan", "multi"]);
export type ComparisonKind = z.infer<typeof ComparisonKind>;

/** What a composite is made for, and what its owner finds in the end. */
export const HEPAN_QUESTIONS = ["婚姻", "事业", "性格", "婆媳", "朋友", "父子", "母子", "其它"];
export const HEPAN_TYPES = ["互补型", "冲突型", "互助型", "平行型", "消耗型", "其它"];

const important = {
  wuXingZuiQiang: "五行最强",
  wuXingZuiRuo: "五行最弱",
  shengXiao: "生肖",
  riYuan: "日元",
  fuQiGong: "夫妻宫",
  shiYeGong: "事业宫",
  ziNvGong: "子女宫",
  yongShen: "用神",
  jiShen: "忌神",
};
const pillars = {
  nianGan: "年干",
  nianZhi: "年支",
  yueGan: "月干",
  yueZhi: "月支",
  riGan: "日干",
  riZhi: "日支",
  shiGan: "时干",
  shiZhi: "时支",
};
const naYin = { nianNaYin: "年纳音", riNaYin: "日纳音" };

/** What a composite compares, in the order in which it is told. */
export type Dimension = keyof typeof important | keyof typeof pillars | keyof typeof naYin;

export interface Section {
  readonly title: string;
  readonly dimensions: readonly (readonly [Dimension, label: string])[];
}

const section = (title: string, labels: { readonly [Key in Dimension]?: string }): Section => ({
  title,
  dimensions: Object.entries(labels) as [Dimension, string][],
});

export const SECTIONS: readonly Section[] = [
  section("重要维度", important),
  section("四柱维度", pillars),
  section("纳音维度", naYin),
];

const DIMENSIONS = SECTIONS.flatMap(({ dimensions }) => dimensions.map(([dimension]) => dimension));

export const ofEachDimension = <Value>(make: (dimension: Dimension) => Value) =>
  Object.fromEntries(DIMENSIONS.map((dimension) => [dimension, make(dimension)])) as Record<Dimension, Value>;

/** What those at these places are to each other: 三合金, 丁克辛, 同. */
export const HepanRelationVo = z.object({ relation: exactText, indexList: z.array(z.int()).readonly() });
export type HepanRelationVo = Readonly<z.infer<typeof HepanRelationVo>>;

/** One dimension: a text for each of the people, empty where nobody knows it. */
export const HepanRelation = z.object({ textList: exactTexts, relationVoList: exactListOf(HepanRelationVo) });
export type HepanRelation = Readonly<z.infer<typeof HepanRelation>>;

/** Somebody who is compared. Of a birth that is deleted only name and gender are left. */
const Person = z.object({ archiveId: optional(z.string()), name: exactText, gender: exactInteger() });

export const HepanArchive = Person.extend({
  birthday: exactText,
  tianGan: exactTexts,
  diZhi: exactTexts,
  /** The shares of the elements from 木 on, in percent. */
  wuXingRadio: exactListOf(z.number()),
});
export type HepanArchive = Readonly<z.infer<typeof HepanArchive>>;

/** A composite as its page shows it. */
export const HepanDetailVo = z.object({
  id: exactText,
  questionType: exactText,
  generalComment: exactText,
  commentDetail: exactText,
  archiveList: exactListOf(HepanArchive),
  ...ofEachDimension(() => HepanRelation),
});
export type HepanDetailVo = Readonly<z.infer<typeof HepanDetailVo>>;

/** A comparison as the lists have it. */
export const ComparisonRecord = z.object({
  id: exactText,
  /** Charts side by side answer no question. */
  questionType: exactText,
  /** When it was last started: yyyy-MM-dd HH:mm:ss on the clock of whoever asks. */
  createTime: exactText,
  archiveDetailList: exactListOf(Person),
});
export type ComparisonRecord = Readonly<z.infer<typeof ComparisonRecord>>;

export const FEWEST_PEOPLE = 2;
export const MOST_PEOPLE = 6;

const people = z
  .array(z.coerce.number("档案ID无效").int("档案ID无效"))
  .min(FEWEST_PEOPLE, "请至少选择两个档案")
  .max(MOST_PEOPLE, "最多添加6个档案")
  .refine((ids) => new Set(ids).size === ids.length, "该档案已添加");

export const MultiStart = z.object({ archiveIdList: people });
export const HepanStart = MultiStart.extend({ questionType: z.enum(HEPAN_QUESTIONS, "请选择问题类型") });

/** What is missing stays as it is. */
export const HepanUpdate = z.object({
  id: z.coerce.number("记录ID无效").int("记录ID无效"),
  generalComment: optional(textUpTo(50)),
  commentDetail: optional(textUpTo(10_000)),
});

export const ComparisonListRequest = z.object(paging(15));
