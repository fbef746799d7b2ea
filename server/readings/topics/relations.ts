/*
 * Answers what the stems and branches of a birth have to do with each other, and which stems its
 * branches hide. relations sorts a question by the kinds of relation it names, and replies with
 * the whole list, one pair or one kind. hiddenStems works separately from it. Both use only the
 * pillars that are known.
 */
import { natalTags } from "#engines/bazi/index.ts";
import { EarthBranch } from "#engines/kairal/index.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

// What the stems and branches of a birth have to do with each other, and what a branch hides.

const KINDS: Readonly<Record<string, string>> = {
  冲: "冲说的是变动和奔波",
  合: "合说的是牵连和投缘",
  刑: "刑说的是自己和自己较劲",
  害: "害说的是容易有误会",
  破: "破说的是小的改动和花费",
};
const NO_FATE = "八字里有它们很平常，不分好坏。";

/** 丑未相冲什么意思 */
const PAIR = /([子丑寅卯辰巳午未申酉戌亥]{2})相?([冲合刑害破])/;

/** 我八字里有没有三合局, 天干地支有什么冲合刑害, 丑未相冲什么意思 */
const ASKED = /三合|六合|半合|三会|三刑|[冲刑害破]|(?<![适符])合(?!适)/g;
const ONE_KIND = /^(三合|六合|半合|三会|三刑|[冲合刑害破])$/;

/**
 * Gives undefined when the question names no relation, so the caller must have something else to
 * say.
 */
export function relations({ person, question }: Talk): Found | undefined {
  const kinds = question.replaceAll("相合", "合").match(ASKED) ?? [];
  if (kinds.length === 0) return undefined;
  const { stems, branches } = natalTags(person.known);
  const names = (tags: typeof stems) => tags.map(({ name }) => name);
  // Without any relation the list is empty, and 各自安静 fills the gap.
  const all = `天干${listed(names(stems)) || "各自安静"}；地支${listed(names(branches)) || "各自安静"}。`;
  const steps = [`四柱${person.known.join(" ")}。`, all];
  const [kind = ""] = kinds;
  // Several kinds at once, as in 冲合刑害, are answered with everything the chart has.
  if (kinds.length > 1 || !ONE_KIND.test(kind))
    return { answer: `${bold(all)} ${Object.values(KINDS).slice(0, 2).join("，")}。${NO_FATE}`, steps, facts: [all] };
  // 丑未相冲 yields 丑未 and 冲, which are looked up together as 丑未冲 among the branch relations.
  const [, pair = "", between = ""] = PAIR.exec(question) ?? [];
  if (pair)
    return {
      answer: `${bold(`${[...pair].join("和")}相${between}，${KINDS[between]}。`)} ${names(branches).includes(pair + between) ? "您的八字里就有这一对。" : "您的八字里没有这一对。"}${NO_FATE}`,
      steps,
      facts: [all],
    };
  // 寅亥合 is one of the six.
  const isAsked = (name: string) => (kind === "六合" ? /^..合$/.test(name) : name.includes(kind));
  // 六合 exists between branches only, so stems are left out for it. A plain 合 takes stems and
  // branches alike.
  const found = [...(kind === "六合" ? [] : names(stems)), ...names(branches)].filter(isAsked);
  // KINDS has single characters as keys, so the compound names are reduced first: 三合 to 合, 三刑 to
  // 刑.
  const meaning = KINDS[kind.replace(/三会|六合|三合|半合/, "合").replace("三刑", "刑")] ?? "";
  return {
    answer: `${bold(found.length > 0 ? `您的八字里有${listed(found)}。` : `您的八字里没有${kind}。`)} ${meaning}。${NO_FATE}${found.length > 0 ? "" : `有的是：${all}`}`,
    steps,
    facts: [all],
  };
}

/**
 * The order from main to residual must stay, as the answer says that the first is the strongest.
 * Absent stems are skipped: 子 gives just 癸水.
 */
const hiddenIn = (branch: EarthBranch) =>
  [branch.getHideHeavenStemMain(), branch.getHideHeavenStemMiddle(), branch.getHideHeavenStemResidual()]
    .flatMap((stem) => (stem ? [`${stem}${stem.getElement()}`] : []))
    .join("、");

/** 巳中藏干有哪些 */
export function hiddenStems({ person, question }: Talk): Found {
  const own = person.known.map((pillar) => pillar.getEarthBranch());
  // Only the first branch in the question counts. If none is named, all known pillars are told,
  // and a branch that occurs twice is told twice.
  const named = /[子丑寅卯辰巳午未申酉戌亥]/.exec(question)?.[0];
  const branches = named ? [EarthBranch.fromName(named)] : own;
  const all = branches.map((branch) => `${branch}里藏着${hiddenIn(branch)}`).join("；");
  return {
    answer: `${bold(`${all}。`)} 排在前面的是本气，力量最大；藏干平时不露面，走到同一个天干的年份才显出来。`,
    steps: [`四柱${person.known.join(" ")}。`],
    facts: [all],
  };
}
