import type { ZiweiAnalysis, ZiweiAnalysisRequest } from "#contract/ziweiAnalysis.ts";
import { modulo } from "#engines/modulo.ts";
import { EARTHLY_BRANCHES, HEAVENLY_STEMS, MUTAGENS } from "#engines/zuvra/index.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { patternsOf } from "./patterns.ts";

type Palace = ZiweiAnalysisRequest["chart"]["palaces"][number];

/** What the rules find on a chart, in simplified characters. */
export function analysisOf({ chart, view, daXianIndex, liunianYear }: ZiweiAnalysisRequest): ZiweiAnalysis {
  const at = (branch: number) => chart.palaces[modulo(branch - 2, 12)] as Palace;
  const soul = at(chart.mingGongBranch);
  const across = at(soul.branch + 6);
  const ownStars = majorStars(soul);
  const stars = ownStars.length ? ownStars : majorStars(across);

  const decade = view === "daxian" ? chart.daXians[daXianIndex ?? -1] : undefined;
  const year = view === "liunian" || view === "liuyue" ? liunianYear : undefined;
  const seat = year !== undefined ? at(year - 4) : decade ? at(decade.palaceBranch) : soul;
  const period = year !== undefined ? `${year}年流年` : decade ? `${decade.startAge}至${decade.endAge}岁大限` : "";

  return {
    keyCustomization: section([
      `命宫是${pillar(soul)}，身宫是${pillar(at(chart.shenGongBranch))}，与${title(at(chart.shenGongBranch))}同宫。`,
      `五行局是${chart.wuxingJuName}。`,
      ownStars.length ? `命宫的主星是${names(stars)}。` : `命宫没有主星，借对面${title(across)}的${names(stars)}来看。`,
    ]),
    specialPattern: section(
      patternsOf(
        chart.palaces.map(seen),
        [0, 4, 6, 8].map((steps) => seen(at(soul.branch + steps))),
      ),
    ),
    starDeepTrait: section(
      stars.map(({ name }) => {
        const [, lore = ""] = paragraphsOf("hans", "xingyao", name) ?? [];
        return `${name}：${lore}`;
      }),
    ),
    mingPanInference: section([
      `${period}命宫在${period ? inWords(seat) : `${branchOf(soul)}：${starsOf(soul)}。`}`,
      `对宫在${inWords(at(seat.branch + 6))}`,
      ...[4, 8].map((steps) => `三合宫在${inWords(at(seat.branch + steps))}`),
    ]),
    natalSiHua: section(
      MUTAGENS.flatMap((mutagen) =>
        chart.palaces.flatMap((palace) =>
          palace.stars
            .filter(({ siHua }) => siHua === mutagen)
            .map(({ name }) => `${name}化${mutagen}（落${title(palace)}）`),
        ),
      ),
    ),
  };
}

const section = (lines: readonly string[]) => (lines.length ? [...lines, "（按规则列出）"].join("\n") : "");

const majorStars = ({ stars }: Palace) => stars.filter(({ type }) => type === "major");
const names = (stars: Palace["stars"]) => stars.map(({ name }) => name).join("、");

const title = ({ name }: Palace) => (name.endsWith("宫") ? name : `${name}宫`);
const branchOf = ({ branch }: Palace) => EARTHLY_BRANCHES[branch] as string;
const pillar = (palace: Palace) => `${HEAVENLY_STEMS[palace.stem]}${branchOf(palace)}`;

/** 申（本命夫妻宫）：紫微、天府。 */
const inWords = (palace: Palace) => `${branchOf(palace)}（本命${title(palace)}）：${starsOf(palace)}。`;

const starsOf = (palace: Palace) => names(majorStars(palace)) || "没有主星";

const seen = (palace: Palace) => ({
  title: title(palace),
  branch: branchOf(palace),
  stars: palace.stars.map(({ name }) => name),
  mutagens: palace.stars.map(({ siHua }) => siHua),
});
