import { remembered } from "#engines/remembered.ts";
import type { KnownPillars } from "../birth/fourPillars.ts";
import { BRANCHES, STEMS } from "../chart/pillarNames.ts";
import { isIn, STEM_CLASHES } from "./relationTables.ts";
import { relationTips, type XipanRelationTip } from "./relationTips.ts";

/** A relation in the words of a small tag: 甲己合, 子午冲, 甲申截脚. */
export interface RelationTag {
  readonly name: string;
  /** The places of all pillars that share it. */
  readonly indexList: readonly number[];
}

export interface RelationTags {
  readonly stems: readonly RelationTag[];
  readonly branches: readonly RelationTag[];
  readonly pillars: readonly RelationTag[];
}

/** What a tag calls by its kind alone, as 拱会 for 拱会火局. */
const WITHOUT_ELEMENT = ["三合", "半合", "拱合", "拱会", "暗合", "暗会"];
const WHOLE_PILLARS = ["天克地冲", "天合地合", "盖头", "截脚"];

const inOrder = (pair: string) =>
  [...pair].sort((a, b) => (STEMS + BRANCHES).indexOf(a) - (STEMS + BRANCHES).indexOf(b)).join("");

/** What the pillars of a birth have to do with each other. */
export function natalTags(chart: KnownPillars): RelationTags {
  const pillars = new Map(chart.map((pillar, place) => [place, pillar.getName()]));
  const tips = [...pillars.keys()].flatMap((place) => relationTips(pillars, place));
  // Nearly every chart has branches that meet in secret.
  return relationTags(
    tips.filter(({ key, text }) => text !== "暗会" || key.length > 2),
    pillars,
  );
}

/** Relations sorted by what they join, each told once, however many pillars take part. */
export function relationTags(tips: readonly XipanRelationTip[], pillars: ReadonlyMap<number, string>): RelationTags {
  const stems = new Tags();
  const branches = new Tags();
  const whole = new Tags();
  for (const { key, text, indices } of tips) {
    if (WHOLE_PILLARS.includes(text)) {
      const members = indices.map((place) => pillars.get(place));
      const names = [...new Set(pillars.values())].filter((name) => members.includes(name));
      whole.add(names.join("") + text, indices);
    } else if (BRANCHES.includes(key.charAt(0))) branches.add(nameOfPart(`${key} ${text}`), indices);
    // Stems that clash also restrain each other; the clash says it.
    else if (text !== "相克" || !isIn(key.charAt(0), key.charAt(1), STEM_CLASHES))
      stems.add(nameOfPart(`${key} ${text}`), indices);
  }
  return { stems: stems.list, branches: branches.list, pillars: whole.list };
}

class Tags {
  private places = new Map<string, Set<number>>();

  add(name: string, indices: readonly number[]) {
    const places = this.places.get(name) ?? new Set();
    for (const place of indices) places.add(place);
    this.places.set(name, places);
  }

  get list(): RelationTag[] {
    return Array.from(this.places, ([name, places]) => ({ name, indexList: [...places].sort((a, b) => a - b) }));
  }
}

/** Pairs of a group keep the order that they have in it, as 申子; whoever restrains comes first. */
const KEEPS_ORDER = /^(半合|拱合|拱会|相克)/;

/** Other pairs stand in their usual order. */
const nameOfPart = remembered((relation: string) => {
  const [key = "", text = ""] = relation.split(" ");
  const members = key.length === 2 && !KEEPS_ORDER.test(text) ? inOrder(key) : key;
  const kind =
    WITHOUT_ELEMENT.find((name) => text.startsWith(name)) ??
    text
      .replace(/^合化.$/, "合")
      .replace(/^相/, "")
      .replace(/^会.+$/, "三会");
  return members + kind;
});
