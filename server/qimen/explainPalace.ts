import { html } from "hono/html";
import type { QimenExplainRequest } from "#contract/qimen.ts";
import { PILLAR_TITLES } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { markedStemForPillar } from "#engines/qimen/index.ts";
import { quoted, quotingText } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";
import { contentText, type PalaceContent, palacePassages, timePassages } from "./palacePassages.ts";

/** What stands in a palace, and what the classics say of it. What holds for the whole chart comes last. */
export function explainPalace(request: QimenExplainRequest, script: Script): string {
  const { globalContext, palaceContext, selectedPillarIndex, selectedKongWangPalaces } = request;
  const title = request.palace[0] ?? "";
  const palace: PalaceContent = {
    number: palaceContext?.number ?? "一二三四五六七八九".indexOf(title.charAt(1)) + 1,
    stars: request.star.map((star) => star.replace("星", "")),
    door: request.gate[0] ?? "",
    god: request.god[0] ?? "",
    earthGod: palaceContext?.earthGod ?? "",
    heavenStems: request.heavenStem,
    earthStems: request.earthStem,
  };
  const stem = (pillar: string | undefined) => pillar && markedStemForPillar(SixtyCycle.fromName(pillar));
  const ofPalace = palacePassages(palace, {
    year: stem(globalContext?.yearGanZhi),
    month: stem(globalContext?.monthGanZhi),
    day: stem(globalContext?.dayGanZhi),
    hour: stem(globalContext?.hourGanZhi),
  });
  // One star across tells of all on the rotating plate; on the flying one never more than one stands there.
  const isFlying = globalContext?.paipanMethod === 1;
  const passages = isFlying ? ofPalace.filter(({ title }) => title !== "反吟") : ofPalace;
  const ofChart = globalContext ? timePassages(globalContext.dayGanZhi.charAt(0), globalContext.hourGanZhi) : [];
  const isVoid = selectedKongWangPalaces.includes(palace.number);
  const isEmptyCentre = palace.number === 5 && palace.stars.length === 0;
  const facts = [
    contentText(palace),
    ...(isEmptyCentre ? ["转盘的中宫没有星、门与神，请看它所寄的宫。"] : []),
    ...(isVoid ? [`${PILLAR_TITLES[selectedPillarIndex]}旬空落此宫。`] : []),
  ];
  return quotingText(
    script,
    `${facts.map((fact) => html`<p>${fact}</p>`).join("")}${quoted([...passages, ...ofChart], "hans")}`,
  );
}
