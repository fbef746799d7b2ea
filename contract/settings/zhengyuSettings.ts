import { type ShenshaKind, ZHENGYU_SHENSHA, type ZhengyuShenshaName } from "#engines/zhengyu/index.ts";
import { json, off, on, oneOf, record, type Setting } from "./Setting.ts";

/** -1 is the year before 1; there is none between them. */
export const isReturnYear = (year: number) => Number.isInteger(year) && year !== 0 && year >= -1000 && year <= 9999;

const returnYear = (initial: number): Setting<number> => ({
  initial,
  read: (stored) => (isReturnYear(Number(stored)) ? Number(stored) : undefined),
  write: (year) => year,
});

const names = ZHENGYU_SHENSHA.map(({ name }) => name);

/** The chosen ones by their names, in their own order. */
const chosenShensha = (initial: readonly ZhengyuShenshaName[]): Setting<readonly ZhengyuShenshaName[]> => ({
  initial,
  read(stored) {
    const chosen = names.filter((name) => String(stored).split(",").includes(name));
    return chosen.length || stored === "" ? chosen : undefined;
  },
  write: (chosen) => chosen.join(","),
});

const kinds = Object.fromEntries(
  ZHENGYU_SHENSHA.map(({ name, kind }) => [name, oneOf<ShenshaKind>(kind, "吉神", "凶煞", "其他")]),
) as Readonly<Record<ZhengyuShenshaName, Setting<ShenshaKind>>>;

/** How the charts of the seven luminaries are counted and drawn. */
export const zhengyuSettings = {
  pz: json(
    record({
      zhuti1: oneOf(0, 1), // 0 午未左右, 1 子午上下
      zhuti: oneOf(0, 1), // 0 综合排盘, 1 关怀模式

      hc: oneOf(1, 0), // 0 赤道星距, 1 黄道星距
      // 盘制: 2 回归今宿, 3 回归古宿, 4 古宿岁差, 5 郑案恒星, 9 明极恒星, 10 明极回归; the others are not offered any more
      pz: oneOf(2, 0, 1, 3, 4, 5, 6, 7, 8, 9, 10),
      mingjiReturnYear: returnYear(285), // 回归年份
      mingjiCustomReturnYear: returnYear(0), // the last one that was typed; 0 for none
      gongzhi: oneOf(0, 1), // 宫制: 0 整宫制, 1 明极分宫制
      diGongGongZhi: oneOf(0, 1), // 地宫宫制: 0 星座宫制, 1 地支宫制
      // 立命: 0 太阳起生时顺数至日出, 1 太阳起生时顺数至卯, 2 地平上升宫, 3 上升与日同络, 4 赤道地平上升宫
      liming: oneOf(1, 0, 2, 3, 4),
      anshen: oneOf(0, 1, 2, 3), // 安身: 0 太阴为身, 太阴起生时逆数至 1 酉, 2 月出, 3 日落
      suishu: oneOf(0, 1), // 0 农历虚岁, 1 公历周岁
      tongxian: oneOf(0, 1, 2), // 0 九年童限, 1 十年童限, 2 九<秋分>十
      xiaoxian: oneOf(0, 1), // 小限交脱: 0 生日, 1 立春
      zhengyuZhenTaiYangShi: on, // 真太阳时
      zishi: off, // 子时为明
      qisuo: oneOf(0, 1), // 0 定气法, 1 平气法
      zhouye: oneOf(0, 1, 2), // 0 日出没时间, 1 日出没时辰, 2 卯昼酉夜
      luoji: oneOf(0, 1), // 0 计北罗南, 1 计南罗北
      nanbei: oneOf(1, 0), // 0 平南北交, 1 拟合南北交
      yuany: oneOf(0, 1), // 0 平远月点, 1 拟合远月点
      ziqi: oneOf(1, 0), // 0 紫气赤道匀速, 1 黄道投影赤道
      huayao: oneOf(0, 1), // 0 果老化曜, 1 天官化曜
      tianganHuayao: oneOf(0, 1, 2, 3, 4, 5), // 天干化曜, as in STEM_SCHEMES
      gongzhuXing: oneOf(0, 1, 2), // 宫主星, as in GOVERNOR_SCHEMES
    }),
  ),
  zwMingGong: oneOf(12, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11), // 固定命宫, counted from 戌 back to 亥; 12 leaves it free

  xianshi: json(
    record({
      左上岁限: off,
      左下信息: on,
      右上信息: on,
      右下信息: on,
      显示宫界: on,
      显示宫环: on,
      女命中心安身: off,
      行星彩色: on,
      宿度彩色: off,
      宿名彩色: on,
      大限标线: on,
      流年限宫: off,
      顶星圈起: off,
      显示虚实: on,
      显示加盘: off,
      度数角标: off,
      化曜角标: off,
      天星运行状态角标: on,
      显示全年流月: on,
      角距线: off,
      命主解读: on,
      星曜解读: on,
      十二宫解读: on,

      // No page offers these.
      升顶: off,
      福点: off,
      区分夜福点: on,
      盘制信息: on,
      八字信息: on,
      顺逆颜色覆盖: off,
    }),
  ),

  shensha: chosenShensha(ZHENGYU_SHENSHA.filter(({ isNatal }) => isNatal).map(({ name }) => name)), // 本命神煞
  lnshensha: chosenShensha(ZHENGYU_SHENSHA.filter(({ isOfFlow }) => isOfFlow).map(({ name }) => name)), // 流年神煞
  zhengyuShenshaColorConfig: json(record({ enabled: off, ...kinds })), // 根据吉凶区分颜色, and the class of each
};
