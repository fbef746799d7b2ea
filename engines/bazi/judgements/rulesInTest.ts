import type { JudgementRules } from "./judgementsOf.ts";

// The rules of somebody who has chosen nothing.

const byMain = { type: 1, benBuTouZhongYuTou: 1, muKu: 1, cangGanBuTou: 1 };
export const byShown = { ...byMain, type: 2 };
export const patternRules = {
  ...{ zi: byMain, yin: byMain, mao: byMain, si: byMain, wu: byMain, shen: byMain, you: byMain, hai: byMain },
  ...{ chou: byShown, chen: byShown, wei: byShown, xu: byShown },
  ...{ yueLingSanHeBianGe: 1, yueLingSanHuiBianGe: 1, zhuanWangGe: 1, congRuoGe: 1 },
};
export const preset: JudgementRules = {
  ...{ qiangRuoType: 1, deLing: [1, 2], deDi: [1, 2, 3, 4], deShi: [1, 2] },
  ...{ congRuoRange: "0-9", ruoRange: "10-49", qiangRange: "50-89", congQiangRange: "90-100" },
  ...{ nianGanScore: 8, yueGanScore: 12, shiGanScore: 12 },
  ...{ nianZhiScore: 4, yueZhiScore: 40, riZhiScore: 12, shiZhiScore: 12 },
  ...{ tiaoHou: 1, hanshuiNoMu: 1, shimuNoHuo: 1, dongtuNoJin: 1, lengjinNoShui: 1 },
  ...{ fenmuNoHuo: 1, liehuoNoTu: 1, zaotuNoJin: 1, cuijinNoShui: 1 },
  geJuConfig: patternRules,
};
