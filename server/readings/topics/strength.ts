/*
 * Tells how strong the stem of the day is, and what that does not say. `told` builds a reading
 * around a caution, taking the strength, score and reasons from the person's judgements. The
 * readings for 身体 and 命硬 pass it an empty caution, since the sentence they put in front already
 * holds one.
 */
import { elementOfGroup } from "#engines/bazi/index.ts";
import { elementAs, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { ledBy, type Reading, type Readings } from "../Talk.ts";
import { whatToAdd } from "./elements.ts";

/**
 * The part before the first ， must make sense by itself, because for the dead nothing else is
 * kept: 从弱 then gives 自己的力量很轻.
 */
const MEANS: Readonly<Record<string, string>> = {
  从弱: "自己的力量很轻，索性顺着大势走，借平台、跟对人，反而省力",
  弱: "自己的力量偏轻，宜有人帮、有靠山，大事结伴做，别一个人硬扛",
  偏弱: "力量略轻，量力而行、留些余地，就很稳",
  均衡: "力量不多不少，进退都有余地",
  偏强: "力量略足，有事可做、有处可用，人就舒展",
  强: "力量充足，担得起事，也要有地方使，闲下来反而容易和人较劲",
  从强: "力量集中在自己这一边，专心做一件最拿手的事，走得最远",
};

/** How strong the stem of the day is, and what it does not say. */
const told =
  (caution: string): Reading =>
  ({ person }) => {
    const { qiangRuo, score, xiJiList, reasons } = person.judgements;
    const [, month, day] = person.chart.pillars;
    const self = day.getHeavenStem();
    const seal = elementOfGroup(self, "印星");
    // Used only when the month keeps the seal out of the score. The sentence then adds that the
    // element still helps, so that a low score is not taken for a verdict on it.
    const isWelcome = ["用神", "喜神"].includes(roleOf(person, seal.getName()));
    // A strength that starts with 从 goes without 身: 从弱 becomes 您是从弱, while 弱 becomes 您是身弱.
    return {
      lead:
        qiangRuo === "均衡" ? "您不强不弱，正好均衡。" : `您是${qiangRuo.startsWith("从") ? "" : "身"}${qiangRuo}。`,
      rest: [
        `日主是${self}${self.getElement()}，生在${month.getEarthBranch()}月，身边的助力算下来${Math.round(score)}分，满分100。`,
        reasons.lostSeal
          ? `${seal}本来生${self.getElement()}，但旧法不把${month.getEarthBranch()}月的${seal}算作助力，分数里就没有它${isWelcome ? "；论喜忌，它仍帮得上您" : ""}。`
          : "",
        // The dead need no advice.
        `意思是${person.isOver ? MEANS[qiangRuo]?.split("，")[0] : MEANS[qiangRuo]}。`,
        caution,
        `帮得上您的是${elementAs(person, "喜神")}和${elementAs(person, "用神")}。`,
      ],
      steps: [selfStep(person), reasons.xiJi, reasons.score],
      facts: [
        `强弱：${qiangRuo}（${score}分），${reasons.xiJi}`,
        `喜用：${xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")}`,
      ],
    };
  };

export const strength: Readings = {
  "": told("它说的不是身体，也没有好坏。"),
  身体: (talk) => ledBy("强弱说的不是身体，也没有好坏。", told("")(talk)),
  命硬: (talk) => ledBy("命硬命软、八字轻重，都是老辈的说法，伤不到谁，也不定好坏。", told("")(talk)),
  怎么补: whatToAdd,
};
