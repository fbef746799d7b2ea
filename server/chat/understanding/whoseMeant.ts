import type { About } from "../../readings/Talk.ts";
import { likeliest, type Place, type Possible, signsAround, signsIn } from "./choose.ts";
import { learnt } from "./learnt.ts";
import { labelOf } from "./signs.ts";

/** People whose luck others ask about, each with what else they are called. */
const NAMES: Readonly<Record<string, string>> = {
  儿子: "崽崽|崽|大儿|小儿|仔仔",
  女儿: "闺女|囡囡|囡|姑娘",
  孩子: "小孩|娃娃|娃|宝贝",
  宝宝: "",
  孙子: "孙儿",
  孙女: "",
  外孙女: "",
  外孙: "",
  曾孙: "重孙",
  老公: "丈夫|先生",
  老婆: "妻子|媳妇|太太|内人",
  老伴: "老头子|老太婆",
  对象: "爱人",
  男朋友: "男友",
  女朋友: "女友",
  爸爸: "父亲|老爸|爸",
  妈妈: "母亲|老妈|妈",
  爷爷: "爷",
  奶奶: "奶",
  外公: "姥爷",
  外婆: "姥姥",
  公公: "",
  婆婆: "",
  岳父: "丈人|老丈人",
  岳母: "丈母娘",
  哥哥: "大哥|二哥|哥",
  姐姐: "大姐|二姐|姐",
  弟弟: "老弟|弟",
  妹妹: "老妹|妹",
  侄子: "侄儿",
  侄女: "",
  外甥女: "",
  外甥: "",
  儿媳: "儿媳妇",
  女婿: "",
  舅舅: "舅",
  叔叔: "叔",
  姑姑: "姑妈",
  阿姨: "姨妈|小姨",
  嫂子: "",
  表哥: "",
  表姐: "",
  表弟: "",
  表妹: "",
  闺蜜: "",
  室友: "舍友",
  同事: "",
  同学: "",
  朋友: "",
};
export const CALLED = Object.entries(NAMES).flatMap(([name, others]) =>
  [name, ...others.split("|").filter(Boolean)].map((called) => ({ name, called })),
);
const PEOPLE = new RegExp(
  CALLED.toSorted((one, other) => other.called.length - one.called.length)
    .map(({ called }) => `(${called})`)
    .join("|"),
  "g",
);
const named = (found: string) => CALLED.find(({ called }) => new RegExp(`^(?:${called})$`).test(found))?.name;

export const namesSomebody = (text: string): boolean => text.search(PEOPLE) >= 0 || /[他她]/.test(text);

export const WOMEN = /[女婆妻妈母奶姐妹媳]/;
export const MEN = /[男丈爸父爷哥弟婿]|老公|公公|外公|儿子|孙子/;

/** Somebody of whom a talk may go on. */
export interface SpokenOf {
  /** Whose luck was asked about last, when it is somebody else's: 老公 */
  readonly whose?: string | undefined;
  /** Who was named last, whether or not their luck was asked about. */
  readonly who?: string | undefined;
}

interface Whose extends Possible {
  readonly whose: string | undefined;
}

const NOTHING_ELSE = /^[那我也就想问看帮的是一下呢吧]*$/;
/** 我八十一了，我说的是孙子 */
const MEANT = /[问说讲]的是我?@$/;
/** 是我弟 */
export const namesOnlySomebody = (text: string): boolean =>
  text.search(PEOPLE) >= 0 && NOTHING_ELSE.test(text.replace(PEOPLE, ""));

/** All whose luck a text may ask about: those whom it names, who was spoken of, and whoever speaks. */
export function peoplePossible(text: string, about: About, before: SpokenOf): readonly [...Whose[], Whose] {
  const found = [...text.matchAll(PEOPLE)];
  const places = found.map(({ index, 0: words }): Place => [index, index + words.length]);
  const inText = found.map(({ 0: words }, i) => ({
    whose: named(words),
    signs: [...signsAround(text, places, i), `@${about.topic}`, `@${labelOf(about)}`, `@${named(words)}`],
  }));
  // 那我老婆呢 is surely about her.
  const [only, ...others] = inText;
  const isSure = NOTHING_ELSE.test(text.replace(PEOPLE, "")) || MEANT.test(text.replace(PEOPLE, "@"));
  if (only && others.length === 0 && isSure) return [only];
  const last = before.whose ?? before.who;
  const kind = before.whose ? "whose" : "who";
  const ofTalk = {
    whose: last,
    signs: [kind, `${kind} ${about.topic}`, `${kind} ${labelOf(about)}`, ...signsIn(`${kind} `, text)],
  };
  const isNew = last !== undefined && inText.every(({ whose }) => whose !== last);
  return [...inText, ...(isNew ? [ofTalk] : []), { whose: undefined, signs: [] }];
}

/** Who is spoken of from now on. */
export function spokenOf(text: string, whose: string | undefined, before: SpokenOf): SpokenOf {
  const last = [...text.matchAll(PEOPLE)].at(-1);
  return { whose, who: whose ?? (last && named(last[0])) ?? before.who };
}

/**
 * 她能考上吗 is about somebody who was never named; but in love they are whoever one loves. 他说再不还就告我 tells what they
 * do, and is about whoever speaks.
 */
const SOMEBODY =
  /^那?(?:我问的是(?=[他她])|(?=[^我俺咱]*(?:[吗么呢不]$|什么时候|几时|哪[年月]|怎么样|如何)))([他她])(?![们说讲])/;

/** Whose luck a text asks about. */
export function whoseMeant(text: string, about: About, before: SpokenOf): SpokenOf {
  const possible = peoplePossible(text, about, before);
  const isUnnamed = possible.length === 1 && about.topic !== "感情";
  const unnamed = isUnnamed ? SOMEBODY.exec(text)?.[1] : undefined;
  return spokenOf(text, likeliest(possible, learnt().people).whose ?? unnamed, before);
}

/** 我 as the one who is asked about, as neither in 我女儿 nor in 帮我看看. */
const SELF = new RegExp(`(?<![帮给替跟对让教])我(?!的?(?:家|${PEOPLE.source})|想[问知看])`);
export const speaksOfSelf = (text: string): boolean => SELF.test(text);
