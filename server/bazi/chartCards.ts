import type { CaiYunData, QingGanData, ShiYeData } from "#contract/baseChart.ts";
import {
  BRANCH_COMBINATIONS,
  elementsOf,
  type FourPillars,
  type KnownPillars,
  type Stage,
  vigourIn,
} from "#engines/bazi/index.ts";
import { EarthBranch, Element, HeavenStem } from "#engines/kairal/index.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import type { judge } from "./judgements.ts";

/** A chart as it was judged. */
interface Judged {
  readonly pillars: FourPillars;
  readonly known: KnownPillars;
  /** 0 male. */
  readonly gender: number;
  /** The dead need no advice, and children none whom to choose. */
  readonly stage?: Stage | undefined;
  readonly judgements: Pick<ReturnType<typeof judge>, "qiangRuo" | "xiJiList">;
}

interface Cards {
  readonly caiYun: CaiYunData;
  readonly qingGan: QingGanData;
  readonly shiYe: ShiYeData;
}

/** What a chart says of wealth, relationship and career: each a fact that the rules find, and words of tradition on it. */
export const findings = (chart: Judged, script: Script) => ({
  caiYun: wealth(chart, script),
  qingGan: relationship(chart, script),
  shiYe: career(chart, script),
});

/** The same as the app shows it. */
export function chartCards(chart: Judged, script: Script): Cards {
  const { caiYun, qingGan, shiYe } = findings(chart, script);
  return { caiYun: explained(caiYun), qingGan: explained(qingGan), shiYe: explained(shiYe) };
}

const explained = <Card extends { readonly found: { readonly fact: string; readonly words: string } }>({
  found,
  ...card
}: Card) => ({ ...card, explain: found.fact + found.words });

const textOn = (script: Script, type: string, name: string) => paragraphsOf(script, type, name)?.join("") ?? "";

/** An element has a full share of a chart with a fifth of its weight. */
const FULL_SHARE = 20;

function wealth({ pillars, known, stage, judgements }: Judged, script: Script) {
  const [, month, day] = pillars;
  const { qiangRuo, xiJiList } = judgements;
  const groups = elementsOf(pillars).wuXing;
  const ratioOf = (group: string) => groups.find(({ shiShen }) => shiShen === group)?.ratio ?? 0;
  const elementOf = (group: string) => groups.find(({ shiShen }) => shiShen === group)?.name ?? "";
  const element = elementOf("财星");
  const places = placesOf(known, (stem) => stem.getElement().getName() === element);
  const standing = standingOf(places);
  const source = ratioOf("食伤");
  const told = (fact: string, name: string) => inScript(script, fact) + textOn(script, "caiYun", name);
  return {
    biJie: ratioOf("比劫"),
    shiShang: source,
    caiXing: ratioOf("财星"),
    guanSha: ratioOf("官杀"),
    yinXing: ratioOf("印星"),
    caiXingStatus: vigourIn(month.getEarthBranch(), Element.fromName(element)),
    caiXingXiJi: xiJiList.find(({ wuXing }) => wuXing === element)?.title ?? "",
    found: {
      standing,
      fact: inScript(script, `财星属${element}，${inWords(places)}。`),
      words: textOn(script, "caiYun", standing),
    },
    detailList:
      stage === "over"
        ? []
        : [
            {
              title: inScript(script, "财源"),
              content: told(
                source ? `食伤属${elementOf("食伤")}，占全局${source.toFixed(2)}%。` : "四柱不见食伤。",
                source >= FULL_SHARE ? "食伤足" : source ? "食伤轻" : "食伤无",
              ),
            },
            {
              title: inScript(script, "担财"),
              content: told(`日主${day.getHeavenStem()}${day.getHeavenStem().getElement()}${qiangRuo}。`, qiangRuo),
            },
          ],
  };
}

function relationship({ pillars, known, gender, stage, judgements }: Judged, script: Script) {
  const [year, , day] = pillars;
  const self = day.getHeavenStem();
  const wanted = gender === 1 ? "正官" : "正财";
  const partner = HeavenStem.names
    .map((name) => HeavenStem.fromName(name))
    .find((stem) => self.getTenStar(stem).getName() === wanted) as HeavenStem;
  const home = day.getEarthBranch();
  const tenGod = self.getTenStar(home.getHideHeavenStemMain()).getName();
  const [nature = "", advice = "", ...traits] = paragraphsOf(script, "qingGan", tenGod) ?? [];
  const places = placesOf(known, (stem) => stem.equals(partner));
  const named = (sign: HeavenStem | EarthBranch) => `${sign}${sign.getElement()}`;

  const branch = year.getEarthBranch();
  const [pair = ""] = BRANCH_COMBINATIONS.find(([each]) => each.includes(branch.getName())) ?? [];
  const friend = EarthBranch.fromName(pair.replace(branch.getName(), ""));
  const animals = [branch, branch.next(4), branch.next(8), friend].map((each) => each.getZodiac().getName());
  const [own, ...friends] = animals;
  return {
    riZhu: named(self),
    qiangRuo: judgements.qiangRuo,
    peiOuXing: named(partner),
    peiOuGong: named(home),
    peiOuTeDian: traits,
    found: {
      standing: standingOf(places),
      fact: inScript(script, `配偶星${named(partner)}${inWords(places)}；配偶宫${named(home)}，主气为${tenGod}。`),
      words: nature + advice,
      advice,
    },
    shuXiangJianYi: stage ? [] : friends,
    shuXiangExplain: stage
      ? ""
      : inScript(script, `年支${branch}属${own}，与${friends[0]}、${friends[1]}三合，与${friends[2]}六合。`) +
        textOn(script, "qingGan", "属相"),
  };
}

function career({ pillars, stage, judgements }: Judged, script: Script) {
  const [, month, day] = pillars;
  const main = month.getEarthBranch().getHideHeavenStemMain();
  const tenGod = day.getHeavenStem().getTenStar(main).getName();
  const [words = "", strengths = "", challenges = ""] = paragraphsOf(script, "shiYe", tenGod) ?? [];
  /** What suits the elements that play these roles: their trades, or the side where they are at home. */
  const suiting = (what: "trades" | "side", ...roles: readonly string[]) =>
    (stage === "over" ? [] : roles)
      .map((role) => {
        const element = judgements.xiJiList.find(({ title }) => title === role)?.wuXing ?? "";
        const [trades = "", side = ""] = paragraphsOf(script, "shiYe", element) ?? [];
        return `${inScript(script, `${role}属${element}`)}：${what === "trades" ? trades : side}`;
      })
      .join("；");
  return {
    found: {
      fact: inScript(script, `月支${month.getEarthBranch()}，主气${main}${main.getElement()}为${tenGod}。`),
      words,
    },
    heXinTeZhi: strengths.split("、"),
    guanJianTiaoZhan: challenges.split("、"),
    youXianHangYe: suiting("trades", "用神", "喜神"),
    huiBiHangYe: suiting("trades", "忌神"),
    faZhanFangWei: suiting("side", "用神", "喜神"),
  };
}

interface Places {
  /** 年干 … */
  readonly stems: readonly string[];
  /** 年支 …, where the stem is hidden. */
  readonly branches: readonly string[];
}

/** Where such stems stand. */
function placesOf(pillars: KnownPillars, isSuch: (stem: HeavenStem) => boolean): Places {
  const named = pillars.map((pillar, place) => ({ pillar, name: "年月日时".charAt(place) }));
  const hides = (branch: EarthBranch) => branch.getHideHeavenStems().some((each) => isSuch(each.getHeavenStem()));
  return {
    stems: named.filter(({ pillar }) => isSuch(pillar.getHeavenStem())).map(({ name }) => `${name}干`),
    branches: named.filter(({ pillar }) => hides(pillar.getEarthBranch())).map(({ name }) => `${name}支`),
  };
}

/** Whether what a card speaks of shows, is hidden or is missing. */
const standingOf = ({ stems, branches }: Places): "透干" | "藏支" | "不见" =>
  stems.length ? "透干" : branches.length ? "藏支" : "不见";

/** 透于时干，藏于年支、月支 */
const inWords = ({ stems, branches }: Places) =>
  [stems.length && `透于${stems.join("、")}`, branches.length && `藏于${branches.join("、")}`]
    .filter(Boolean)
    .join("，") || "不见于四柱";
