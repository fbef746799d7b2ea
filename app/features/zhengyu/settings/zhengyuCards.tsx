import { text } from "#app/core/i18n/t.ts";
import type { SettingCard, SettingLine } from "#app/widgets/settings/SettingCards.tsx";
import { RETURN_YEARS } from "#engines/zhengyu/index.ts";
import { systems } from "../systems.ts";
import { ChartSystems, distances, StarDistances } from "./ChartSystem.tsx";
import { FixedLifePalace, palaces, ReleaseLifePalace } from "./FixedLifePalace.tsx";
import { ReturnYear } from "./ReturnYear.tsx";
import { SchemeLink } from "./SchemeLink.tsx";
import { type SchemeKind, schemes } from "./schemes.ts";

/** The schemes stand on a page that has an address. */
const schemeLine = (kind: SchemeKind): SettingLine => ({
  setting: `pz.${kind}`,
  options: schemes[kind].rows.map((stars, scheme) => [scheme, stars]) as never,
  view: <SchemeLink kind={kind} />,
});

/** How charts are counted. */
const algorithm: readonly SettingCard[] = [
  {
    title: text("宫星设置"),
    beside: <ReleaseLifePalace />,
    lines: [{ setting: "zwMingGong", options: palaces, view: <FixedLifePalace /> }],
  },
  {
    title: text("盘制选择"),
    lines: [
      { setting: "pz.hc", options: distances, view: <StarDistances /> },
      { setting: "pz.pz", options: systems, view: <ChartSystems /> },
      {
        setting: "pz.mingjiReturnYear",
        options: RETURN_YEARS.map(({ year, name }) => [year, name]),
        given: { "pz.pz": [9, 10] },
        view: <ReturnYear />,
      },
      // What was typed there last.
      { setting: "pz.mingjiCustomReturnYear", options: [], view: null },
      {
        setting: "pz.gongzhi",
        label: text("宫制"),
        options: [
          [0, text("整宫制")],
          [1, text("明极分宫制")],
        ],
      },
      {
        setting: "pz.diGongGongZhi",
        label: text("地宫宫制"),
        options: [
          [0, text("星座宫制")],
          [1, text("地支宫制")],
        ],
      },
    ],
  },
  {
    title: text("立命安身"),
    lines: [
      {
        setting: "pz.liming",
        label: text("立命"),
        columns: 1,
        options: [
          [0, text("太阳起生时顺数至日出")],
          [1, text("太阳起生时顺数至卯")],
          [2, text("地平上升宫")],
          [3, text("上升与日同络")],
          [4, text("赤道地平上升宫")],
        ],
      },
      {
        setting: "pz.anshen",
        label: text("安身"),
        columns: 1,
        options: [
          [0, text("太阴为身")],
          [1, text("太阴起生时逆数至酉")],
          [2, text("太阴起生时逆数至月出")],
          [3, text("太阴起生时逆数至日落")],
        ],
      },
    ],
  },
  {
    title: text("行限设置"),
    lines: [
      {
        setting: "pz.suishu",
        options: [
          [0, text("农历虚岁")],
          [1, text("公历周岁")],
        ],
      },
      {
        setting: "pz.tongxian",
        options: [
          [0, text("九年童限")],
          [1, text("十年童限")],
          [2, text("九<秋分>十")],
        ],
      },
      {
        setting: "pz.xiaoxian",
        options: [
          [0, text("小限生日交脱")],
          [1, text("小限立春交脱")],
        ],
      },
    ],
  },
  {
    title: text("时间基准"),
    lines: [
      { setting: "pz.zhengyuZhenTaiYangShi", label: text("真太阳时") },
      { setting: "pz.zishi", label: text("子时为明"), hint: text("（开启后23点为下一天）") },
    ],
  },
  {
    title: text("节气计算"),
    lines: [
      {
        setting: "pz.qisuo",
        options: [
          [0, text("定气法")],
          [1, text("平气法")],
        ],
      },
    ],
  },
  {
    title: text("昼夜设置"),
    lines: [
      {
        setting: "pz.zhouye",
        columns: 2,
        options: [
          [0, text("日出没时间")],
          [1, text("日出没时辰")],
          [2, text("卯昼酉夜")],
        ],
      },
    ],
  },
  {
    title: text("四余设置"),
    lines: [
      {
        setting: "pz.luoji",
        options: [
          [0, text("计北罗南")],
          [1, text("计南罗北")],
        ],
      },
      {
        setting: "pz.nanbei",
        options: [
          [0, text("平南北交")],
          [1, text("拟合南北交")],
        ],
      },
      {
        setting: "pz.yuany",
        options: [
          [0, text("平远月点")],
          [1, text("拟合远月点")],
        ],
      },
      {
        setting: "pz.ziqi",
        options: [
          [0, text("紫气赤道匀速")],
          [1, text("黄道投影赤道")],
        ],
      },
    ],
  },
  {
    title: text("化曜选择"),
    lines: [
      {
        setting: "pz.huayao",
        options: [
          [0, text("果老化曜")],
          [1, text("天官化曜")],
        ],
      },
    ],
  },
  { title: text("星曜设置"), lines: [schemeLine("tianganHuayao"), schemeLine("gongzhuXing")] },
];

/** What charts show. */
const display: readonly SettingCard[] = [
  {
    title: text("主题选择"),
    lines: [
      {
        setting: "pz.zhuti1",
        options: [
          [0, text("午未左右")],
          [1, text("子午上下")],
        ],
      },
      {
        setting: "pz.zhuti",
        options: [
          [0, text("综合排盘")],
          [1, text("关怀模式")],
        ],
      },
    ],
  },
  {
    title: text("盘面显示"),
    lines: [
      { setting: "xianshi.左上岁限", label: text("左上岁限") },
      { setting: "xianshi.左下信息", label: text("左下信息") },
      { setting: "xianshi.右上信息", label: text("右上信息") },
      { setting: "xianshi.右下信息", label: text("右下信息") },
      { setting: "xianshi.显示宫界", label: text("显示宫界") },
      { setting: "xianshi.显示宫环", label: text("显示宫环") },
      { setting: "xianshi.女命中心安身", label: text("女命中心安身") },
      { setting: "xianshi.行星彩色", label: text("行星彩色") },
      { setting: "xianshi.宿度彩色", label: text("宿度彩色") },
      { setting: "xianshi.宿名彩色", label: text("宿名彩色") },
      { setting: "xianshi.大限标线", label: text("大限标线") },
      { setting: "xianshi.流年限宫", label: text("流年限宫") },
      { setting: "xianshi.顶星圈起", label: text("顶星圈起") },
      { setting: "xianshi.显示虚实", label: text("显示虚实") },
      { setting: "xianshi.显示加盘", label: text("显示加盘") },
      { setting: "xianshi.度数角标", label: text("度数角标") },
      { setting: "xianshi.化曜角标", label: text("化曜角标") },
      { setting: "xianshi.天星运行状态角标", label: text("天星运行状态角标") },
      { setting: "xianshi.显示全年流月", label: text("显示全年流月") },
      // Nothing but a reset changes these.
      { setting: "xianshi.升顶", view: null },
      { setting: "xianshi.福点", view: null },
      { setting: "xianshi.区分夜福点", given: { "xianshi.福点": 1 }, view: null },
      { setting: "xianshi.盘制信息", view: null },
      { setting: "xianshi.八字信息", view: null },
      { setting: "xianshi.顺逆颜色覆盖", view: null },
    ],
  },
  { title: text("盘面触屏"), lines: [{ setting: "xianshi.角距线", label: text("角距线") }] },
  {
    title: text("解读显示"),
    lines: [
      { setting: "xianshi.命主解读", label: text("命主解读") },
      { setting: "xianshi.星曜解读", label: text("星曜解读") },
      { setting: "xianshi.十二宫解读", label: text("十二宫解读") },
    ],
  },
];

/** The tabs of the settings of 政余 that are drawn from their description. */
export const zhengyuCards = { algorithm, display };
