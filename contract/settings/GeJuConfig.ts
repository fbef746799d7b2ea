import { off, oneOf, record, type Setting, type ValuesOf } from "./Setting.ts";

const choice = oneOf(1, 2);

const ruleRows = {
  type: choice, // 1 月令本气取格, 2 月令透干取格; what follows counts with 2 only
  benBuTouZhongYuTou: choice, // 本气不透，中气和余气均透出: 1 中气取格, 2 the stronger of the two
  muKu: choice, // 墓库透出，优先墓库取格: 1 on, 2 off
  cangGanBuTou: choice, // 藏干均不透: 1 本气取格, 2 the strongest of them
};

/** How the pattern of a chart is taken when it was born in the month of one branch. */
export type DiZhiGeJuConfig = ValuesOf<typeof ruleRows>;

const rule: Setting<DiZhiGeJuConfig> = {
  ...record(ruleRows),
  // What does not count is stored only when somebody has chosen it.
  write: ({ type, ...others }) =>
    type === 2
      ? { type, ...others }
      : { type, ...Object.fromEntries(Object.entries(others).filter(([, code]) => code !== 1)) },
};

const rows = {
  zi: rule,
  chou: rule,
  yin: rule,
  mao: rule,
  chen: rule,
  si: rule,
  wu: rule,
  wei: rule,
  shen: rule,
  you: rule,
  xu: rule,
  hai: rule,
  yueLingSanHeBianGe: off, // 月令三合成的变格
  yueLingSanHuiBianGe: off, // 月令三会成的变格
  zhuanWangGe: off, // 专旺格
  congRuoGe: off, // 从弱格
};

/** By which rules the pattern of a four-pillar chart is taken: one a month branch, and four switches. */
export type GeJuConfig = ValuesOf<typeof rows>;

const stored = record(rows);
const byShowingStem: DiZhiGeJuConfig = { ...rule.initial, type: 2 };

/** Until somebody chooses, everything counts; what a choice leaves out does not. */
export const GeJuConfig: Setting<GeJuConfig> = {
  ...stored,
  initial: {
    ...stored.initial,
    chou: byShowingStem,
    chen: byShowingStem,
    wei: byShowingStem,
    xu: byShowingStem,
    yueLingSanHeBianGe: 1,
    yueLingSanHuiBianGe: 1,
    zhuanWangGe: 1,
    congRuoGe: 1,
  },
};
