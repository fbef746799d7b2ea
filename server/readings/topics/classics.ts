import { passagesOn } from "../../classics.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import type { Person } from "../Person.ts";
import type { Found, Talk } from "../Talk.ts";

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
  return passagesOn(
    "four-pillars",
    {
      dayPillar: [day.getName()],
      dayStem: [day.getHeavenStem().getName()],
      monthBranch: [month.getEarthBranch().getName()],
      branches: known.map((pillar) => pillar.getEarthBranch().getName()),
      pattern: [judgements.geJu],
    },
    "hans",
  )
    .map(({ book, chapter, title, content }) => ({ book, chapter, title, text: readable(content, 70) }))
    .filter(({ text }) => text.length >= 12);
}

/** One of each book before a second one of any. */
export function fromManyBooks(passages: ReturnType<typeof passagesFor>) {
  const first = passages.filter(({ book }, place) => passages.findIndex((each) => each.book === book) === place);
  return [...first, ...passages.filter((each) => !first.includes(each))].slice(0, PASSAGES);
}

/** Three passages on a chart, or those of them that have not been told. */
export function classics({ person, question, told }: Talk): Found {
  const [, month, day] = person.known;
  const passages = passagesFor(person);
  const asked = passages.filter(({ book }) => question.includes(book.slice(0, 4)));
  const fresh = (asked.length > 0 ? asked : passages).filter(({ text }) => !told.includes(text));
  const chosen = fromManyBooks(fresh);
  const named = /《?(三命通会|渊海子平|滴天髓|穷通宝鉴|子平真诠|千里命稿|星平会海)/.exec(question)?.[1];
  const [image = ""] =
    paragraphsOf("hans", "mingZhuWuXing", day.getHeavenStem().getName())?.[0]?.match(/[^。]+。/) ?? [];
  if (chosen.length === 0)
    return {
      lead: "手边的古书里，没有更多可以说给您听的了。",
      rest: ["命盘的“古籍”一栏里有全文，古人话说得重，看个意思就好。"],
    };
  const missing = named && asked.length === 0 ? `《${named}》里没有单说这样的八字，别的书里有。` : "";
  return {
    lead: missing || `古人写过${day}日、${month.getEarthBranch()}月生的人。`,
    quotations: chosen.map(({ book, title, text }) => ({ text, source: `《${book}》${title}` })),
    rest: [`用今天的话说，${image}古人说话不留余地，读个味道就好。`],
    steps: [`按日柱${day}、月支${month.getEarthBranch()}和${person.judgements.geJu}查古籍。`],
    facts: chosen.map(({ book, text }) => `《${book}》：${text}`),
  };
}
