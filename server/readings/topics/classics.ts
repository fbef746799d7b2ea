import { passagesOn } from "../../classics.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import type { Person } from "../Person.ts";
import { STEMS } from "../relations.ts";
import { type Found, namedIn, type Readings, type Talk } from "../Talk.ts";
import { imageOf } from "./birth.ts";
import { GODS, meaningOf } from "./tenGods.ts";

/**
 * Old books speak of death and ruin as of the weather. Nobody asks a phone for that. Some signs are grim wherever they
 * stand; others, such as 克, 伤 and 病, are only so in a word, and otherwise tell how elements get on.
 */
const GRIM = new RegExp(
  [
    "[死夭凶祸灾厄疾残贫贱孤寡盲娼僧尼讼贼盗淫丧庸恶奸]",
    "克[父母妻子夫]|妨[妻夫]|刑[妻子克伤责]|伤[妻子身残命]|[损刑重有自]伤|[暗有]病|病无药|绝[嗣命灭]",
    "妻妾|身被|身无用|鬼旺|小人|下[流格]|虚[名诈]|萎懦|傲物|好杀|刻剥|执鞭|官事|离乡|清寒|困穷|必败|无成|一生成败",
    "销镕|难言|可知|享用",
  ].join("|"),
);

/** The sentences of a passage that can be read to somebody, up to a length, with …… for those between. */
function readable(content: readonly string[], longest: number): string {
  let text = "";
  let isGap = false;
  for (const sentence of content
    .join("")
    .split("原注")[0]
    ?.match(/[^。！？；]+[。！？；][”’]*/g) ?? []) {
    if (GRIM.test(sentence)) {
      isGap = text !== "";
      continue;
    }
    if (text && (text + sentence).length > longest) break;
    text += (isGap ? "……" : "") + sentence;
    isGap = false;
  }
  return text.replace(/；$/, "。");
}

const PASSAGES = 3;

/** What the old books say of such a chart and people can read today. */
export function passagesFor({ known, judgements }: Person) {
  const [, month, day] = known;
  return passagesWith({
    dayPillar: [day.getName()],
    dayStem: [day.getHeavenStem().getName()],
    monthBranch: [month.getEarthBranch().getName()],
    branches: known.map((pillar) => pillar.getEarthBranch().getName()),
    pattern: [judgements.geJu],
  });
}

const passagesWith = (chart: Parameters<typeof passagesOn>[1]) =>
  passagesOn("four-pillars", chart, "hans")
    .map(({ book, chapter, title, content }) => ({ book, chapter, title, text: readable(content, 70) }))
    .filter(({ text }) => text.length >= 12);

type Passages = ReturnType<typeof passagesFor>;

/** One of each book before a second one of any. */
export function fromManyBooks(passages: Passages) {
  const first = passages.filter(({ book }, place) => passages.findIndex((each) => each.book === book) === place);
  return [...first, ...passages.filter((each) => !first.includes(each))].slice(0, PASSAGES);
}

const BOOKS = ["三命通会", "渊海子平", "滴天髓", "穷通宝鉴", "子平真诠", "神峰通考", "千里命稿", "星平会海"];

/** Of whom or what passages speak, and how one says it today. */
interface Subject {
  readonly name: string;
  /** What they are looked up by. */
  readonly by: string;
  readonly passages: Passages;
  readonly today: string;
}

/** A stem or a god that a question names, or else the birth itself. */
function subjectOf(talk: Talk): Subject {
  const { person } = talk;
  const [, month, day] = person.known;
  const own = `${day.getHeavenStem()}${day.getHeavenStem().getElement()}`;
  const monthBranch = [month.getEarthBranch().getName()];
  const [stem = own] = namedIn(talk, STEMS);
  if (stem !== own) {
    const passages = passagesWith({ dayStem: [stem.charAt(0)], monthBranch });
    return { name: stem, by: stem, passages, today: imageOf(stem) };
  }
  const [god] = namedIn(talk, GODS);
  if (god)
    return { name: god, by: god, passages: passagesWith({ pattern: [`${god}格`] }), today: god + meaningOf(god) };
  return {
    name: `${day}日、${monthBranch}月生的人`,
    by: `日柱${day}、月支${monthBranch}和${person.judgements.geJu}`,
    passages: passagesFor(person),
    today: imageOf(own),
  };
}

/** Three passages, or those of them that have not been told. */
function quoted(talk: Talk): Found {
  const { name, by, passages, today } = subjectOf(talk);
  const [book] = namedIn(talk, BOOKS);
  const asked = passages.filter((each) => each.book === book);
  const chosen = fromManyBooks((asked.length > 0 ? asked : passages).filter(({ text }) => !talk.told.includes(text)));
  if (chosen.length === 0)
    return {
      lead: "手边的古书里，没有更多可以说给您听的了。",
      rest: ["命盘的“智能古籍参考”里有全文，古人话说得重，看个意思就好。"],
    };
  return {
    lead: book && asked.length === 0 ? `《${book}》里没有单说这样的八字，别的书里有。` : `古人写过${name}。`,
    quotations: chosen.map(({ book, title, text }) => ({ text, source: `《${book}》${title}` })),
    rest: [`用今天的话说，${sentencesOf(today)[0]}`, "古人说话不留余地，读个味道就好。"],
    steps: [`按${by}查古籍。`],
    facts: chosen.map(({ book, text }) => `《${book}》：${text}`),
  };
}

/** What old books say of a birth. */
export const classics: Readings = { "": quoted };
