import { LIUYAO_SHENSHA } from "#engines/liuyao/index.ts";
import { off, on, oneOf, record, type Setting, type ValuesOf } from "./Setting.ts";

/** The shensha that are shown, by their numbers in ascending order; all of them until somebody chooses. */
const shownShensha: Setting<readonly number[]> = {
  initial: [...LIUYAO_SHENSHA.keys()],
  read: (stored) =>
    Array.isArray(stored) ? [...LIUYAO_SHENSHA.keys()].filter((number) => stored.includes(number)) : undefined,
  write: (numbers) => numbers,
};

const rows = {
  defaultMethod: oneOf(3, 1, 2, 4, 5, 6), // 默认排盘方式, as in LIUYAO_METHODS
  mode: oneOf(1, 2), // 1 详细模式, 2 简洁模式
  showShensha: on, // 显示神煞
  showYongshen: on, // 显示用神
  spiritColor: on, // 六神五行色显示
  ganzhiColor: on, // 干支五行色显示
  showRelation: on, // 显示用神关系
  showMonth: off, // 显示月建
  showDay: off, // 显示日辰
  showMeihua: on, // 显示梅花辅助卦象
  showStem: on, // stems before branches; off shows the elements of the branches
  shensha: shownShensha,
};

/** How a person casts hexagrams and reads their charts. */
export const LiuyaoSettings = record(rows);
export type LiuyaoSettings = ValuesOf<typeof rows>;

/** What a change to the other mode sets: all that makes a chart full is then shown or hidden. */
export function otherMode({ mode }: LiuyaoSettings) {
  const shown = mode === 2 ? 1 : 0;
  return {
    mode: mode === 2 ? 1 : 2,
    showShensha: shown,
    showYongshen: shown,
    showRelation: shown,
    showMonth: shown,
    showDay: shown,
    showMeihua: shown,
    showStem: shown,
  } satisfies Partial<LiuyaoSettings>;
}
