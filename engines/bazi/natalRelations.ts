import type { FourPillars } from "./fourPillars.ts";
import { BRANCHES, STEMS } from "./pillarNames.ts";
import { relationTips, type XipanRelationTip } from "./relationTips.ts";

/** What the pillars of a birth have to do with each other, in the words of a small tag. */
export interface NatalRelations {
  readonly tianGanBenMing: readonly string[];
  readonly diZhiBenMing: readonly string[];
  readonly zhuBenMing: readonly { readonly name: string; readonly indexList: readonly number[] }[];
}

/** What a tag calls by its kind alone, as 拱会 for 拱会火局. */
const WITHOUT_ELEMENT = ["三合", "半合", "拱合", "拱会", "暗合", "暗会"];
const WHOLE_PILLARS = ["天克地冲", "天合地合", "盖头", "截脚"];
const inOrder = (pair: string) =>
  [...pair].sort((a, b) => (STEMS + BRANCHES).indexOf(a) - (STEMS + BRANCHES).indexOf(b)).join("");
const isOfStems = ({ key }: XipanRelationTip) => /^[甲乙丙丁戊己庚辛壬癸]{2}$/.test(key);

/** 甲己合, 子午冲, 寅午戌三合. Pairs stand in their usual order, but whoever restrains comes first. */
function tagOf({ key, text }: XipanRelationTip): string {
  const members = key.length === 2 && text !== "相克" ? inOrder(key) : key;
  const kind =
    WITHOUT_ELEMENT.find((name) => text.startsWith(name)) ??
    text
      .replace(/^合化.$/, "合")
      .replace(/^相/, "")
      .replace(/^会.+$/, "三会");
  return members + kind;
}

export function natalRelations(pillars: FourPillars): NatalRelations {
  const places = new Map(pillars.map((pillar, place) => [place, pillar.getName()]));
  const tips = [...places.keys()].flatMap((place) => relationTips(places, place));
  const whole = tips.filter(({ text }) => WHOLE_PILLARS.includes(text));
  const parts = tips.filter((tip) => !whole.includes(tip));
  // Stems that clash also restrain each other; the clash says it.
  const clashes = parts.filter((tip) => isOfStems(tip) && tip.text === "相冲").map(({ key }) => inOrder(key));
  const stems = parts.filter((tip) => isOfStems(tip) && !(tip.text === "相克" && clashes.includes(inOrder(tip.key))));
  const branches = parts.filter((tip) => !isOfStems(tip));

  // Both sides tell of what they have in common.
  const firstOfEach = new Map(
    whole.toReversed().map(({ text, indices }) => {
      const indexList = indices.toSorted((a, b) => a - b);
      return [text + indexList, { name: text, indexList }] as const;
    }),
  );
  return {
    tianGanBenMing: [...new Set(stems.map(tagOf))],
    diZhiBenMing: [...new Set(branches.map(tagOf))],
    zhuBenMing: [...firstOfEach.values()].toReversed(),
  };
}
