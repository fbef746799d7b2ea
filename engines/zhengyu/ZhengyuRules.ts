/** How a chart is counted. The keys are those of the stored settings. */
export interface ZhengyuRules {
  /**
   * 盘制: 2 回归今宿, 3 回归古宿, 4 古宿岁差, 5 郑案恒星, 9 明极恒星, 10 明极回归. 0, 1, 6, 7 and 8 are older ones that no
   * page offers any more.
   */
  readonly pz: 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10;
  /** 0 赤道星距, 1 黄道星距 */
  readonly hc: 0 | 1;
  /** 子时为明: whether a day begins at 23:00. */
  readonly zishi: 0 | 1;
  /** 0 定气法, 1 平气法 */
  readonly qisuo: 0 | 1;
  /** 0 整宫制, 1 明极分宫制 */
  readonly gongzhi: 0 | 1;
  /** 0 星座宫制, 1 地支宫制 */
  readonly diGongGongZhi: 0 | 1;
  /** 回归年份, when both zodiacs were one: -1000 to 9999 without 0. */
  readonly mingjiReturnYear: number;
  /** 立命: 0 太阳起生时顺数至日出, 1 至卯, 2 地平上升宫, 3 上升与日同络, 4 赤道地平上升宫 */
  readonly liming: 0 | 1 | 2 | 3 | 4;
  /** 安身: 0 太阴为身, 1 太阴起生时逆数至酉, 2 至月出, 3 至日落 */
  readonly anshen: 0 | 1 | 2 | 3;
  /** 昼夜: 0 日出没时间, 1 日出没时辰, 2 卯昼酉夜 */
  readonly zhouye: 0 | 1 | 2;
  /** 0 计北罗南, 1 计南罗北 */
  readonly luoji: 0 | 1;
  /** 0 平南北交, 1 拟合南北交 */
  readonly nanbei: 0 | 1;
  /** 0 平远月点, 1 拟合远月点 */
  readonly yuany: 0 | 1;
  /** 0 紫气赤道匀速, 1 黄道投影赤道 */
  readonly ziqi: 0 | 1;
  /** 0 农历虚岁, 1 公历周岁 */
  readonly suishu: 0 | 1;
  /** 0 九年童限, 1 十年童限, 2 九<秋分>十 */
  readonly tongxian: 0 | 1 | 2;
  /** 0 小限生日交脱, 1 小限立春交脱 */
  readonly xiaoxian: 0 | 1;
  /** 0 果老化曜, 1 天官化曜 */
  readonly huayao: 0 | 1;
  /** Which of `STEM_SCHEMES` holds. */
  readonly tianganHuayao: 0 | 1 | 2 | 3 | 4 | 5;
  /** Which of `GOVERNOR_SCHEMES` holds. */
  readonly gongzhuXing: 0 | 1 | 2;
  /** The palace that life is fixed to, counted from 戌 as longitudes grow; 12 leaves it free. */
  readonly zwMingGong: 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12;

  readonly 升顶: 0 | 1;
  readonly 福点: 0 | 1;
  readonly 区分夜福点: 0 | 1;

  // No setting has these.
  readonly 天海冥?: 0 | 1;
  /** Degrees that are added to each of the eleven stars. */
  readonly xingdu?: readonly number[];
  /** How wide each palace is, from 戌 on; together 360. */
  readonly gongdu?: readonly number[];
}
