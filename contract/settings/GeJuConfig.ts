import { integersIn } from "./integersIn.ts";
import { storedObject } from "./storedObject.ts";

/** How the pattern of a chart is taken when it was born in the month of one branch. */
export interface DiZhiGeJuConfig {
  /** 1 月令本气取格, 2 月令透干取格; the other rules count with 2 only. */
  readonly type: number;
  /** 本气不透，中气和余气均透出: 1 中气取格, 2 the stronger of the two. */
  readonly benBuTouZhongYuTou?: number;
  /** 墓库透出，优先墓库取格: 1 on, 2 off. */
  readonly muKu?: number;
  /** 藏干均不透: 1 本气取格, 2 the strongest of them. */
  readonly cangGanBuTou?: number;
}

const monthBranches = ["zi", "chou", "yin", "mao", "chen", "si", "wu", "wei", "shen", "you", "xu", "hai"] as const;
const switches = ["yueLingSanHeBianGe", "yueLingSanHuiBianGe", "zhuanWangGe", "congRuoGe"] as const;

/** By which rules the pattern of a four-pillar chart is taken: one a month branch, and four switches. */
export type GeJuConfig = { readonly [Branch in (typeof monthBranches)[number]]?: DiZhiGeJuConfig } & {
  readonly [Switch in (typeof switches)[number]]?: number;
};

const ruleInOrder = (rule: object): DiZhiGeJuConfig => ({
  type: 1,
  ...integersIn({ ...rule }, ["type", "benBuTouZhongYuTou", "muKu", "cangGanBuTou"]),
});

/** Reading keeps only what is known, in its order; so does writing. */
function inOrder(config: Readonly<Record<string, unknown>>): GeJuConfig {
  const rules = monthBranches.flatMap((branch) => {
    const stored = config[branch] ?? undefined;
    if (stored === undefined) return [];
    const rule = typeof stored === "object" ? storedObject(stored) : undefined;
    if (!rule) throw new TypeError(`${branch} is not a rule`);
    return [[branch, ruleInOrder(rule)]];
  });
  return { ...Object.fromEntries(rules), ...integersIn(config, switches) };
}

const byMainQi: DiZhiGeJuConfig = { type: 1 };
const byShowingStem: DiZhiGeJuConfig = { type: 2, benBuTouZhongYuTou: 1, muKu: 1, cangGanBuTou: 1 };
const tombs: readonly string[] = ["chou", "chen", "wei", "xu"];

export const DiZhiGeJuConfig = { fromJson: ruleInOrder, toJson: ruleInOrder };

export const GeJuConfig = {
  preset: inOrder({
    ...Object.fromEntries(monthBranches.map((branch) => [branch, tombs.includes(branch) ? byShowingStem : byMainQi])),
    ...Object.fromEntries(switches.map((name) => [name, 1])),
  }),
  fromJson: inOrder,
  toJson: inOrder,
};
