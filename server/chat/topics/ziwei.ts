/*
 * Answers questions about somebody's 紫微 chart, taking the words from phrases and the stars from
 * the engine. ziwei settles on the first thing it finds: an unknown hour, a time, a 四化, the 身宫, a
 * star, and at last a palace, for which palaceIn answers. That order matters, since one question
 * may hold several of these. Without an hour no chart is built at all. readingOf turns the stars
 * of a palace into a sentence for the answers about the chart of birth, while inYear speaks of a
 * year by TOPIC_OF.
 */
import { modulo } from "#engines/modulo.ts";
import {
  type FunctionalPalace,
  getPalace,
  MAJOR_STARS,
  MINOR_STARS,
  MUTAGENS,
  PALACE_NAMES,
  type PalaceName,
  type ZiweiChartVM,
} from "#engines/zuvra/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { ziweiOf, ziweiYear } from "../../ziwei/ziweiOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { yearAt } from "../moments.ts";
import { bold, type Found, listed, type Talk, unsaid } from "../Talk.ts";

const TRAITS: Readonly<Record<string, readonly string[]>> = phrases.stars;

/**
 * 命宫 already ends in 宫 and stays; 夫妻 becomes 夫妻宫.
 */
const titleOf = (name: string) => (name.endsWith("宫") ? name : `${name}宫`);

/** 天府（庙）、太阳化禄 */
const starsIn = (palace: FunctionalPalace) =>
  palace.majorStars.map(({ name, mutagen }) => `${name}${mutagen ? `化${mutagen}` : ""}`);

const inDetail = ({ majorStars, minorStars, heavenlyStem, earthlyBranch, name }: FunctionalPalace) =>
  `${titleOf(name)}在${heavenlyStem}${earthlyBranch}：${[...majorStars, ...minorStars].map((star) => `${star.name}${star.brightness ? `（${star.brightness}）` : ""}${star.mutagen ? `化${star.mutagen}` : ""}`).join("、") || "没有主星"}。`;

/**
 * Six of twelve places on is the opposite one, and modulo keeps it on the ring: from index 8 it is
 * 14, so 2.
 */
const acrossFrom = (chart: ZiweiChartVM, { index }: FunctionalPalace) =>
  chart.palaces[modulo(index + 6, 12)] as FunctionalPalace;

/** What a palace says by its stars, or by those across from it where it has none. */
function readingOf(chart: ZiweiChartVM, palace: FunctionalPalace): string {
  // A star without an entry in TRAITS adds nothing. The four traits that fill the @ are counted
  // over all stars together, so a first star with four leaves no room for the second.
  const stars = palace.majorStars.length > 0 ? palace.majorStars : acrossFrom(chart, palace).majorStars;
  const traits = stars.flatMap(({ name }) => TRAITS[name] ?? []);
  const frame = (phrases.palaces as Readonly<Record<string, string>>)[palace.name] ?? "";
  return frame.replace("@", traits.slice(0, 4).join("、"));
}

/**
 * Only major stars are told here; a minor star that transforms shows up in inDetail alone.
 */
const mutagenText = ({ majorStars }: FunctionalPalace) =>
  majorStars
    .flatMap(({ name, mutagen }) => (mutagen ? [`${name}化${mutagen}：${phrases.mutagens[mutagen]}。`] : []))
    .join("");

const unknownHour: Found = {
  answer: `${bold("这份档案不知道时辰，紫微命盘排不出来。")} 紫微斗数要靠时辰定命宫，差一个时辰就是另一张盘。问问家里长辈，或翻一翻出生证明；只看八字的话，年、月、日三柱已经能说不少。`,
  questions: ["我的八字是什么？"],
};

/** One of the twelve palaces. */
export function palaceIn({ person, told }: Talk, name: PalaceName): Found {
  if (person.record.hourUnknown) return unknownHour;
  const chart = ziweiOf(person.record, person.config);
  const palace = getPalace(chart, name);
  const stars = starsIn(palace);
  const across = acrossFrom(chart, palace);
  const lead =
    stars.length > 0
      ? `${titleOf(name)}里是${listed(stars)}。`
      : `${titleOf(name)}里没有主星，借对面${titleOf(across.name)}的${listed(starsIn(across))}来看。`;
  const [about = ""] = paragraphsOf("hans", "ziweigongming", titleOf(name)) ?? [];
  // Only the first sentence is kept. Without a 。 indexOf gives -1, the slice ends at 0 and nothing
  // is added, rather than half a sentence.
  const what = about.slice(0, about.indexOf("。") + 1);
  return {
    answer: [bold(lead), " ", readingOf(chart, palace), mutagenText(palace), unsaid(told, what)].join(""),
    steps: [inDetail(palace), inDetail(across)],
    facts: [inDetail(palace), `对宫：${inDetail(across)}`],
    questions: ["今年流年命宫在哪？"],
  };
}

export function ziwei(talk: Talk): Found {
  const { person, question, time, told, now } = talk;
  if (person.record.hourUnknown) return unknownHour;
  // A time comes before all else, so 今年化忌 is answered by the year. A time that holds no year
  // counts as the year of now.
  if (time) return inYear(talk, "year" in time ? time.year : yearAt(now));
  const chart = ziweiOf(person.record, person.config);
  // Where several are named, the order of MUTAGENS decides, not that of the question.
  const mutagen = MUTAGENS.find((each) => question.includes(`化${each}`));
  // The 宫 has to be said: 夫妻宫 names a palace, 夫妻 alone does not.
  const named = PALACE_NAMES.find((name) => question.includes(titleOf(name)));
  // The name of the art goes first, or 紫微斗数准吗 would be taken to ask for the star 紫微.
  const star = [...MAJOR_STARS, ...MINOR_STARS].find((name) =>
    question.replace("紫微斗数", "").replace("紫微命", "").includes(name),
  );

  if (mutagen || question.includes("四化")) {
    const all = chart.palaces.flatMap((palace) =>
      [...palace.majorStars, ...palace.minorStars].flatMap((each) =>
        each.mutagen ? [{ palace, ...each, mutagen: each.mutagen }] : [],
      ),
    );
    const told_ = (each: (typeof all)[number]) => `${each.name}化${each.mutagen}在${titleOf(each.palace.name)}`;
    // Where only 四化 was said, mutagen is undefined and matches nothing, since all holds
    // transformed stars alone. The answer then tells of all four.
    const found = all.find((each) => each.mutagen === mutagen);
    // The chart lists them by palace. Below, the fourth is spoken of as 忌, which holds only while
    // each of MUTAGENS has one star and 忌 comes last; with fewer than four that sentence is left
    // out.
    const inOrder = MUTAGENS.flatMap((each) => all.filter((one) => one.mutagen === each));
    // The stem is the first character of the year pillar: 甲 of 甲子.
    const steps = [`${chart.jieqiFourPillars[0]}年生，四化由年干${chart.jieqiFourPillars[0].charAt(0)}定。`];
    if (found) {
      // Whoever asks 化忌在夫妻宫吗 while it stands in 财帛 hears first that it is not there, then where it
      // is.
      const isThere = named && found.palace.name === named;
      const lead =
        named && !isThere
          ? `化${mutagen}不在${titleOf(named)}，在${titleOf(found.palace.name)}。`
          : `您的化${mutagen}在${titleOf(found.palace.name)}，跟着${found.name}。`;
      return {
        answer: `${bold(lead)} 这方面的事，${phrases.mutagens[found.mutagen]}。${readingOf(chart, found.palace)}`,
        steps,
        facts: all.map(told_),
      };
    }
    return {
      answer: `${bold("四化是禄、权、科、忌，说的是哪几件事顺手，哪件事放不下。")} 您的${inOrder.map(told_).join("，")}。${inOrder[3] ? `${titleOf(inOrder[3].palace.name)}的事，${phrases.mutagens.忌}。` : ""}`,
      steps,
      facts: all.map(told_),
    };
  }
  if (question.includes("身宫")) {
    // The palace found bears its own name among the twelve, which is why the answer can say where
    // the 身宫 falls.
    const body = getPalace(chart, "身宫");
    return {
      answer: `${bold(`您的身宫在${titleOf(body.name)}。`)} 命宫看天生的样子，身宫看后来把力气用在哪里。${readingOf(chart, body)}`,
      steps: [inDetail(body)],
      facts: [`身宫在${titleOf(body.name)}`],
    };
  }
  if (star) {
    const palace = chart.palaces.find(({ majorStars, minorStars }) =>
      [...majorStars, ...minorStars].some(({ name }) => name === star),
    );
    // A star that stands nowhere on the chart is passed over, and the question is answered as one
    // about a palace.
    if (palace) {
      const asksPalace = named && named !== palace.name;
      const isKind = /坐命|的人/.test(question);
      const traits = (TRAITS[star] ?? []).join("、");
      // The first paragraph is skipped and the second one kept; it also stands in for the traits
      // of a star that has none.
      const [, lore = ""] = paragraphsOf("hans", "xingyao", star) ?? [];
      // 坐命 and 的人 win over a named palace, since they ask about a kind of person. Otherwise a
      // named palace gets a yes or no, and without one the place is simply told.
      const lead = isKind
        ? `${star}坐命的人，${traits || lore}。`
        : asksPalace
          ? `没有，${star}在${titleOf(palace.name)}。`
          : named
            ? `有，${star}就在${titleOf(named)}。`
            : `${star}在您的${titleOf(palace.name)}。`;
      const soul = getPalace(chart, "命宫");
      // After a general answer or a no, the star's palace says little about what was asked, so the
      // reader's own 命宫 is read instead.
      const own =
        isKind || asksPalace
          ? `您的命宫里是${listed(starsIn(soul)) || "空的，没有主星"}。${readingOf(chart, soul)}`
          : readingOf(chart, palace);
      return {
        answer: `${bold(lead)} ${own}`,
        steps: [inDetail(palace)],
        facts: [inDetail(palace), `${star}：${lore}`],
      };
    }
  }
  // With no palace named the 命宫 answers. Its follow-up question is replaced below by two others.
  const { answer, ...found } = palaceIn({ ...talk, told }, named ?? "命宫");
  return { ...found, answer, questions: ["我的夫妻宫怎么样？", "今年流年命宫在哪？"] };
}

/** Where a year stands on the chart, and what it transforms. */
function inYear({ person }: Talk, year: number): Found {
  // ziwei has turned away unknown hours before it calls this, so nothing here checks again.
  const chart = ziweiOf(person.record, person.config);
  const { seat, mutagens } = ziweiYear(chart, year, person.config);
  const stars = starsIn(seat);
  // The answer speaks of these two only, and drops the sentence of one that is missing; steps and
  // facts list every transformation of the year.
  const [luck, worry] = [
    mutagens.find(({ mutagen }) => mutagen === "禄"),
    mutagens.find(({ mutagen }) => mutagen === "忌"),
  ];
  return {
    answer: [
      bold(
        `${year}年的流年命宫在${seat.earthlyBranch}，是您本命的${titleOf(seat.name)}${stars.length > 0 ? `，里面是${listed(stars)}` : ""}。`,
      ),
      ` 这一年心思多半放在${TOPIC_OF[seat.name]}上。`,
      luck ? `${luck.star}化禄在${titleOf(luck.palace)}，${TOPIC_OF[luck.palace]}来得顺；` : "",
      worry ? `${worry.star}化忌在${titleOf(worry.palace)}，${TOPIC_OF[worry.palace]}上多给一点耐心。` : "",
    ].join(""),
    steps: [
      inDetail(seat),
      `${mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`).join("，")}。`,
    ],
    facts: [
      `${year}年流年命宫：${inDetail(seat)}`,
      ...mutagens.map(({ star, mutagen, palace }) => `${star}化${mutagen}在${titleOf(palace)}`),
    ],
  };
}

/** What a palace is about, in a sentence. */
const TOPIC_OF: Readonly<Record<PalaceName, string>> = {
  命宫: "自己的事",
  兄弟: "兄弟姐妹的事",
  夫妻: "感情",
  子女: "孩子的事",
  财帛: "钱的事",
  疾厄: "作息和心情",
  迁移: "出门在外的事",
  交友: "朋友的事",
  官禄: "工作",
  田宅: "家里的事",
  福德: "兴趣和休息",
  父母: "长辈的事",
};
