import { html } from "hono/html";
import { HOUSES, type Palace, type TaiyiChart, type TaiyiPlate } from "#engines/taiyi/index.ts";

const GENERALS: Readonly<Record<string, string>> = {
  ...{ 贵: "贵人", 蛇: "螣蛇", 雀: "朱雀", 合: "六合", 勾: "勾陈", 龙: "青龙" },
  ...{ 空: "天空", 虎: "白虎", 常: "太常", 玄: "玄武", 阴: "太阴", 后: "天后" },
};

/** 日在午，月在卯 */
const standing = (places: object) =>
  Object.entries(places)
    .map(([name, branch]) => `${name}在${branch}`)
    .join("，");

/** What a chart is built of, with everything that does not stand on the board. */
export function boardSentences(chart: TaiyiChart, plate: TaiyiPlate) {
  const { isYang, ju, accumulation, spirits, host, guest, fixed } = chart;
  const taiyi = spirits.太乙 as Exclude<Palace, "中">;
  const [, land] = HOUSES[taiyi];
  const { doors, flags, luminaries, golden, generals, mansions } = plate;
  return [
    html`<p>${isYang ? "阳" : "阴"}遁${ju}局，积数${accumulation}。太乙在${taiyi}宫，分野${land}。</p>`,
    html`<p>三目：文昌在${spirits.文昌}宫，始击在${spirits.始击}宫，定目在${spirits.定目}宫。</p>`,
    html`<p>主算${host}，主大在${spirits.主大}宫，主参在${spirits.主参}宫。</p>`,
    html`<p>客算${guest}，客大在${spirits.客大}宫，客参在${spirits.客参}宫。</p>`,
    html`<p>定算${fixed}，定大在${spirits.定大}宫，定参在${spirits.定参}宫。</p>`,
    html`<h3>八门、九星、九宫贵神</h3>`,
    ...doors.map(
      ({ palace, door, state, star, god }) => html`<p>${palace}宫：${door}门（${state}），${star}，${god}。</p>`,
    ),
    html`<h3>三旗与七曜</h3><p>${standing(flags)}。</p><p>${standing(luminaries)}。</p>`,
    golden && html`<h3>金盘</h3>`,
    ...(golden ?? []).map(({ trigram, god, door }) => html`<p>${trigram}：${god}，${door}门。</p>`),
    generals && html`<h3>天将</h3>`,
    ...(generals ?? []).map(
      ({ branch, heavenBranch, noble }) => html`<p>${branch}上${heavenBranch}，${GENERALS[noble]}。</p>`,
    ),
    mansions && html`<h3>二十八宿</h3><p>自巳宫起：${mansions.join("、")}。</p>`,
  ];
}
