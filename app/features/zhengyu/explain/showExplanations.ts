import { LearnTipService } from "#app/charts/learnTips/LearnTipService.ts";
import {
  showAsyncLearnTipDialog,
  showAsyncLearnTipSwitchDialog,
  showLearnTipDialog,
} from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";
import { FULL_NAMES, type HouseName, SHENSHA_NOTES, type Star, type ZhengyuChart } from "#engines/zhengyu/index.ts";
import { lifeLordsOf } from "./lifeLords.ts";
import { houseTitle, neighboursOf } from "./neighbours.ts";

const explain = (data: string, type: string) => new LearnTipService().getExplain(data, type);

/** Stands beside what old books say. */
const remark = () => `<p>${t("古人之言，仅供参考")}</p>`;

/** The server's text before what the device knows by itself. Only where there is neither, another try is offered. */
async function joined(asked: Promise<string | undefined>, known: string): Promise<string> {
  const text = await asked.catch((error) => {
    if (!known) throw error;
  });
  const told = (text ?? "") + known;
  return told && told + remark();
}

const lifeLords = (chart: ZhengyuChart) => explain(lifeLordsOf(chart), "zyMingZhu");

export const showLifeLords = (chart: ZhengyuChart) => showAsyncLearnTipDialog(() => lifeLords(chart), t("命主解读"));

/** `stars` are those that stand around it: of the birth, or of the later moment. */
export const showStar = (chart: ZhengyuChart, stars: readonly Star[], star: Star) =>
  showBoth(chart, t("星曜解读"), t(FULL_NAMES[star.name]), () =>
    joined(explain(`${star.name}-${star.house}`, "zyXingYao"), neighboursOf(chart, stars, star.house, star)),
  );

export const showHouse = (chart: ZhengyuChart, stars: readonly Star[], house: HouseName) =>
  showBoth(chart, t("宫位解读"), houseTitle(house), () =>
    joined(explain(house, "zyShiErGong"), neighboursOf(chart, stars, house)),
  );

/** An explanation beside that of the lords of life. */
const showBoth = (chart: ZhengyuChart, title: string, name: string, load: () => Promise<string>) =>
  showAsyncLearnTipSwitchDialog(async () => {
    const [leftContent, rightContent] = await Promise.all([load(), lifeLords(chart).catch(() => undefined)]);
    return { leftTitle: name, leftContent, rightTitle: t("命主解读"), rightContent };
  }, title);

/** The stages of growth have none. */
const notes: Readonly<Record<string, string>> = SHENSHA_NOTES;

export function showShensha(names: readonly string[]) {
  const told = names.map((name) => `<h3>${t(name)}</h3><p>${t(notes[name] || "暂无注解")}</p>`).join("");
  // Some are grim, and they are more than the dialog shows at once: here the remark comes first.
  return showLearnTipDialog(t("神煞"), names.some((name) => notes[name]) ? remark() + told : told);
}
