/** How a moment is charted. Stored records have the same fields. */
export interface TaiyiMethod {
  /** What is counted, by its place in `PAN_STYLES`. 命法 reads a birth, and counts its year. */
  readonly panStyle: 0 | 1 | 2 | 3 | 4 | 5;
  /** The school by which it is counted, by its place in `ALGORITHMS`. */
  readonly algorithm: 0 | 1 | 2 | 3;
  /** 0 a man, 1 a woman. It counts in 命法 alone. */
  readonly gender: 0 | 1;
  /** 1: the day begins at 23:00. */
  readonly ziShiWeiMing: 0 | 1;
}

export const PAN_STYLES = ["年记", "月记", "日记", "时记", "分记", "命法"] as const;
export const ALGORITHMS = ["统宗", "金镜", "淘金歌", "太乙局"] as const;

/** The style that reads a birth. */
export const LIFE = 5;
