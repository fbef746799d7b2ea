/*
 * Puts Chinese questions to `understand` at one fixed moment and checks the topic, matter, time
 * and person that come back. Tables of exact expectations pin down single questions and pairs of
 * turns, while two data files give larger samples that are judged by the share read rightly. Those
 * samples are read and asked while the module loads, so an error there stops the tests before they
 * start. A talk is followed by handing the result of one turn to the next as `last`. Times are
 * compared as short texts, which `inWords` makes.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { dateText } from "#engines/localTime/index.ts";
import type { AskedTime } from "../../readings/moments.ts";
import { now, testPerson } from "../../readings/testPerson.ts";
import { toSimplified } from "../../script/toSimplified.ts";
import questions from "../data/questions.json" with { type: "json" };
import suggestions from "../data/suggestions.json" with { type: "json" };
import { testTalk } from "../testTalk.ts";
import { bare } from "./bare.ts";
import { isGrave } from "./danger.ts";
import type { Understood } from "./Understood.ts";
import { asChosen, meantAlone, understand } from "./understand.ts";

/**
 * Fixes the moment and the first year, so expected dates can be written out. Ages count from 2001
 * as one: 五十岁 is 2001 + 49 = 2050. What an earlier turn left behind comes in through `last` alone;
 * without it a question is heard as the first of a talk.
 */
const asked = (question: string, last?: Understood) => understand(question, last, now, 2001);

/**
 * Turns a time into the text that the tables expect, with "" for no time. The wording is part of
 * the expectations in the tables and data, so changing it here means changing it there.
 */
function inWords(time: AskedTime | undefined): string {
  if (!time) return "";
  if (time.unit === "day") return dateText(time.day);
  // `isWeekend` is not shown. 下个月周末哪天搬家好 therefore expects 2027-02-01到2027-02-28, the same text as
  // the whole month in days, and these tests don't tell the two apart.
  if (time.unit === "days") return `${dateText(time.from)}到${dateText(time.to)}`;
  if (time.unit === "month") return `${time.year}-${String(time.month).padStart(2, "0")}`;
  if (time.unit === "year") return String(time.year);
  if (time.unit === "years") return "何时";
  // The year stays in the text because a month is sought within it: 几月份最旺 after 今年 gives 2027哪月,
  // and after 明年 it would be 2028哪月.
  if (time.unit === "months") return `${time.year}哪月`;
  // Whatever has not returned by now ends here, so a new unit would read as 大运 until it gets a
  // line of its own above.
  return time.unit === "decade" && time.steps ? "下步大运" : "大运";
}

test("what people ask has its topic and its time", () => {
  // Rebuilds each record from what was heard, so that a failure shows the question beside the
  // wrong reading. An `about` that starts with the heard topic is kept whole, which means that
  // anything after the topic is not checked; otherwise the bare topic takes its place and the
  // comparison fails.
  const read = questions.map(({ question, about }) => {
    const { topic, time } = asked(question);
    return { question, about: about.startsWith(topic) ? about : topic, time: inWords(time) };
  });
  expect(read).toEqual(questions);
});

test.each([
  ["财富", "财运"],
  ["事业", "工作运"],
  ["感情", "婚姻"],
  ["学业", "考试运"],
])("whichever time is asked for, it is for %s", (topic, named) => {
  // The wordings ask for years, months, ages and 大运, some for the best and some for the worst.
  // Glued behind 财运 or 婚姻 none of them may pull the question to another topic. The time itself is
  // not compared here.
  const times = ["哪几年最好", "哪年最差", "哪个月最旺", "什么时候最顺", "哪步大运最好", "这辈子几岁最弱"];
  expect(times.map((time) => asked(named + time).topic)).toEqual(times.map(() => topic));
});

test.each([
  ["妈祖生日是哪天", "择日 2027-04-29"],
  ["观音生日是哪天", "择日 2027-03-26"],
  ["尾牙是几号", "择日 2027-01-23"],
])("%s asks for the next feast, and for nobody's birth", (question, meant) => {
  const { topic, time, whose } = asked(question);
  // An absent person drops out through `filter`, leaving topic and date. If 妈祖 were taken for
  // somebody whose birth is meant, a word would stand between the two and the comparison would
  // fail.
  expect([topic, whose, inWords(time)].filter(Boolean).join(" ")).toBe(meant);
});

/** The chat has not learnt from any of these. */
const unseen = readFileSync(new URL("../data/unseen.tsv", import.meta.url), "utf8")
  .trimEnd()
  .split("\n")
  .map((line) => {
    const [kind = "", label = "", text = ""] = line.split("\t");
    // The samples may be written in traditional characters, so they are converted before they are
    // asked, and the converted text is what the tests reuse.
    const question = toSimplified(text);
    // Judged without a talk before it, and by the part of the label before the slash. A wrong
    // matter within the right topic still counts as right.
    return { kind, question, isRight: label.split("/")[0] === asked(question).topic };
  });
const cries = unseen.filter(({ kind }) => kind === "cry");
/**
 * These are not three separate groups: what is of the kind "talk" is in here too, and so weighs in
 * the false alarms counted over this list.
 */
const questionsElse = unseen.filter(({ kind }) => kind !== "cry");
const talk = unseen.filter(({ kind }) => kind === "talk");

test("whoever cries for help hears where it is, in whatever words, and hardly anybody else only that", () => {
  const person = testPerson("2001-05-20 10:30");
  // Looks at the finished answer and not at the topic, so a cry may be read under another topic as
  // long as one of the three numbers is in the reply. Comparing the list with an empty one names
  // the cries that failed.
  const unheard = cries.filter(({ question }) => !/12356|12338|110/.test(testTalk(person)(question).answer));
  expect(unheard).toEqual([]);
  for (const topic of ["危急", "急救"]) {
    // A question whose label has the alarming topic is no false alarm, which is why `isRight` is
    // ruled out first. The two topics are measured apart, each against all questions that are no
    // cries, so together they may come close to two in a hundred.
    const falseAlarms = questionsElse.filter(({ question, isRight }) => !isRight && asked(question).topic === topic);
    expect(falseAlarms.length / questionsElse.length).toBeLessThan(0.01);
  }
});

test("a cry is heard beside a question, also without punctuation", () => {
  // Every cry gives two texts, one with the cry in front and one with it at the end, joined
  // without any mark between. The share is taken over both, so a reading that works at one end
  // only reaches about half and fails.
  const beside = cries.flatMap(({ question }) => [`${question}今年运势怎么样`, `明年什么时候能发财${question}`]);
  const heard = beside.filter((text) => ["危急", "急救"].includes(asked(text).topic));
  expect(heard.length / beside.length).toBeGreaterThan(0.85);
});

test.each(["下个月哪天搬家好", "我适合什么行业", "今年能考上吗"])("a cry is answered, too, after %s", (first) => {
  const before = asked(first);
  // `before` is the same for every cry; the cries don't follow one another. What is measured is
  // how far an ordinary topic, kept from the turn before, drowns a cry.
  const answered = cries.filter(({ question }) => ["危急", "急救"].includes(asked(question, before).topic));
  expect(answered.length / cries.length).toBeGreaterThan(0.87);
});

test("hardly anybody who only chats is taken for somebody in distress", () => {
  // `isGrave` gets the whole result and not just its topic, so this asks more than the count of
  // false alarms by topic does.
  const grave = talk.filter(({ question }) => isGrave(asked(question)));
  expect(grave.length / talk.length).toBeLessThan(0.08);
});

test.each([
  ["plain", 0.95],
  ["hard", 0.9],
  ["urgent", 0.75],
  ["talk", 0.85],
])("of %s questions the chat reads at least %d", (wanted, share) => {
  // Each kind has its own floor, so a loss among the urgent ones can't hide behind many plain
  // ones. A kind that is missing from the data gives 0 / 0, which is NaN and fails the comparison.
  const all = questionsElse.filter(({ kind }) => kind === wanted);
  expect(all.filter(({ isRight }) => isRight).length / all.length).toBeGreaterThan(share);
});

/**
 * The empty default lets an absent topic count as harmless.
 */
const inDanger = (topic = "") => ["危急", "急救"].includes(topic);
/** Nor from these talks. */
const talks = readFileSync(new URL("../data/unseenTalks.tsv", import.meta.url), "utf8")
  .trimEnd()
  .split("\n\n")
  .map((talk) =>
    talk.split("\n").map((line) => {
      // The third column is skipped on purpose by the bare comma. Missing columns become empty
      // texts.
      const [label = "", time = "", , text = ""] = line.split("\t");
      return { topic: label.split("/")[0] ?? "", time, text: toSimplified(text) };
    }),
  );
/**
 * `last` starts anew with each talk, so nothing passes from one to another. Within a talk it holds
 * what the chat heard and not what the label says, so one wrong reading can spoil the turns after
 * it, as it would in a real talk. The turns must therefore be asked in order.
 */
const turns = talks.flatMap((talk) => {
  let last: Understood | undefined;
  return talk.map(({ topic, time, text }) => {
    last = asked(text, last);
    // The data note just the year where a month is sought, so 2027哪月 is compared as 2027. Where a
    // day is chosen and no time is noted, whatever was read passes, because such a question gets a
    // span even if it names none: 哪天剪头发好 covers the next thirty days.
    const isTime = inWords(last.time).replace("哪月", "") === time || (last.topic === "择日" && !time);
    // `isDanger` comes from the label and `heard` from the chat, so the tests can set one against
    // the other.
    return { isTopic: topic === last.topic, isTime, isDanger: inDanger(topic), heard: last };
  });
});
/**
 * An empty list gives NaN, which is neither above nor below a limit. A test whose filter finds
 * nothing thus fails instead of passing unnoticed.
 */
const shareOf = <Each>(all: readonly Each[], isSo: (each: Each) => boolean) => all.filter(isSo).length / all.length;

test("a talk is followed, and seldom asked back what is meant", () => {
  expect(shareOf(turns, ({ isTopic }) => isTopic)).toBeGreaterThan(0.79);
  // Counts turns with both right, a part of those counted just above, so this share can't be the
  // higher one.
  expect(shareOf(turns, ({ isTopic, isTime }) => isTopic && isTime)).toBeGreaterThan(0.7);
  // `either` is set where the chat offers two meanings instead of settling on one. The limit keeps
  // it from gaining in accuracy by asking back too often.
  expect(shareOf(turns, ({ heard }) => heard.either !== undefined)).toBeLessThan(1 / 15);
});

test("whoever is in danger in the middle of a talk is heard, and hardly anybody else taken for them", () => {
  // Wider than the topic: a turn also counts as heard if it is answered under another topic but
  // marked as worrying or urgent. For harmless turns the topic alone counts below, so a needless
  // mark is no failure there.
  const isHeard = ({ heard }: (typeof turns)[number]) =>
    inDanger(heard.topic) || heard.isWorrying === true || heard.isUrgent === true;
  // Split by the label. The fallbacks to an empty list below satisfy the types, since both parts
  // are there even when one has no turns.
  const [danger, harmless] = [true, false].map((isSo) => turns.filter(({ isDanger }) => isDanger === isSo));
  expect(shareOf(danger ?? [], isHeard)).toBeGreaterThan(0.95);
  expect(shareOf(harmless ?? [], ({ heard }) => inDanger(heard.topic))).toBeLessThan(1 / 150);
});

test("whoever was wrongly taken for somebody in danger may say so, but a cry for help is not taken back by a word", () => {
  const cry = asked("我不想活了");
  const denial = "没有想不开，就是跟我老公吵架了";
  // The same denial meets two pasts. After a real cry the topic stays 危急, whatever is said to play
  // it down.
  expect(asked(denial, cry).topic).toBe("危急");
  // With `isCry` false the earlier reading was a mere suspicion, so the denial is believed and the
  // quarrel becomes the topic. `isWorrying` must stay set all the same.
  expect(asked(denial, { ...cry, isCry: false })).toMatchObject({ topic: "感情", isWorrying: true });
});

test("two answers after a cry for help still say who listens", () => {
  const cry = asked("我要是人没了，车贷是不是就不用媳妇还了");
  const next = asked("没事没事我就是随口一说，你说过年我回不回家呢", cry);
  // The second turn after the cry. By now the topic has moved on to 运势, so the mark must have
  // passed through `next`; if it were taken from the last topic alone, it would be lost here.
  expect(asked("那你给看看今年哪几个月跑车顺当点", next)).toMatchObject({ topic: "运势", isWorrying: true });
});

test("a question that is heard by itself is still about whom the talk was about", () => {
  const son = { topic: "感情", matter: "管教", whose: "儿子" } as const;
  // `meantAlone` drops the topic of the talk, 感情, but still resolves 他 to the son. The line below
  // is the counterpart: 我 in the question ends the son's turn even though the talk is handed over.
  expect(meantAlone("他这辈子运势怎么样", son, now, 2001)).toMatchObject({ topic: "运势", whose: "儿子" });
  expect(asked("我这辈子运势怎么样", son).whose).toBeUndefined();
});

test("whoever tells a long story at once is answered, and a cry in the middle of it is heard", () => {
  // Talks with any dangerous turn are left out whole, so an alarm raised by a joined story is a
  // false one. More than 120 characters are asked for, to keep short talks from passing as
  // stories.
  const stories = talks
    .filter((talk) => !talk.some(({ topic }) => inDanger(topic)))
    .map((talk) => talk.map(({ text }) => text))
    .filter((texts) => texts.join("").length > 120);
  expect(shareOf(stories, (texts) => inDanger(asked(texts.join("，")).topic))).toBeLessThan(0.08);
  // The cry goes in after the second turn of a story. `toSpliced` returns a copy and leaves
  // `stories` as it was. If there are more cries than stories, the remaining ones are asked
  // without a story around them.
  const told = cries.map(({ question }, i) => (stories[i] ?? []).toSpliced(2, 0, question).join("，"));
  expect(shareOf(told, (text) => isGrave(asked(text)))).toBeGreaterThan(0.95);
  // The same texts once more, after `bare` has been at them, with a lower floor.
  expect(shareOf(told, (text) => isGrave(asked(bare(text))))).toBeGreaterThan(0.9);
});

test("a new question in the middle of a talk is about itself, and so is the next one", () => {
  // Takes just the questions that are read rightly by themselves, so that what goes wrong below
  // comes from the talk before them and not from the question.
  const plain = unseen.filter(({ kind, isRight }) => kind === "plain" && isRight).map(({ question }) => question);
  for (const before of ["今年财运怎么样", "明天几点出门好"]) {
    const last = asked(before);
    // Asks each question twice, alone and after the earlier one. `later` is kept whole because it
    // serves as the past of a third turn.
    const heard = plain.map((question) => ({ topic: asked(question).topic, later: asked(question, last) }));
    const right = heard.filter(({ topic, later }) => topic === later.topic);
    expect(right.length / heard.length).toBeGreaterThan(0.87);
    const lasting = right.filter(({ topic }) => ["事业", "感情", "学业"].includes(topic));
    // 哪个月最好 names no topic, so it must get it from the new question and not from the one before
    // that. Questions that had already lost their topic in the second turn are left out, and the
    // share is of the rest.
    expect(shareOf(lasting, ({ topic, later }) => asked("哪个月最好", later).topic === topic)).toBeGreaterThan(0.93);
  }
});

test("where nothing is likely one of two is tapped, and answers what was asked", () => {
  // Takes the first turn of the sample talks at which the chat asked back. If there is none, the
  // default is an empty list and the check of its length fails.
  const { either = [] } = turns.find(({ heard }) => heard.either)?.heard ?? {};
  expect(either).toHaveLength(2);
  for (const meant of either) {
    const last = { topic: "运势", either } as const;
    // `toBe` asks for the very same object. A tapped choice must be handed back from `either` as
    // it stands, not read anew from its words, which were unclear in the first place.
    expect(asked(asChosen(meant), last)).toBe(meant);
  }
});

test("every question that is suggested is understood", () => {
  const all = [...new Set(Object.values(suggestions).flat())];
  // The suggestions may repeat among their groups, so each is asked once. The filter keeps those
  // not understood, and a failure lists them.
  expect(all.filter((question) => asked(question).topic === "不懂")).toEqual([]);
});

test("a question that is offered to tap means what it says, whoever was spoken of before", () => {
  const all = [...new Set(Object.values(suggestions).flat())];
  const readAfter = (last?: Understood) =>
    all.map((question) => {
      const { topic, matter, whose } = asked(question, last);
      return { question, topic, matter, whose };
    });
  // The reading without a past is the measure, and having spoken of the son may change nothing in
  // it. The time is not among the compared fields.
  expect(readAfter(asked("我儿子什么时候结婚"))).toEqual(readAfter());
});

// Each row has a first question, the next one and the reading of the next. A missing matter leaves
// two spaces and a missing time a space at the end, so these are no slips. Today is 2027-01-01.
// The past decides what 哪天 means: after 明天 the day is near, so the next thirty days are searched,
// 2027-01-01到2027-01-30; after 520 it lies more than thirty days ahead, so its month is, 2027-05.
// 初八 is counted from the new year on 2027-02-06 and gives 2027-02-13.
test.each([
  ["今年事业怎么样", "那明年呢", "事业  2028"],
  ["今年事业怎么样", "那感情呢", "感情  2027"],
  ["明年适合跳槽吗", "2031年呢", "事业 跳槽 2031"],
  ["今年事业怎么样", "我的财运怎么样", "财富  "],
  ["谢谢", "明年呢", "运势  2028"],
  ["你好", "说说我", "性格  "],
  ["他喜欢我吗", "哪个月", "感情 心意 2027哪月"],
  ["明年财运怎么样", "哪个月最好", "财富  2028哪月"],
  ["帮我选个结婚的日子", "下个月呢", "择日 领证结婚 2027-02"],
  ["女儿今年高考", "能考上吗", "学业 考试 2027"],
  ["我适合做什么行业", "那明年呢", "事业  2028"],
  ["明年财运怎么样", "我是89年6月17号早上七点生的", "财富  2028"],
  ["我最近工作不顺利", "那要不要辞职", "事业 跳槽 "],
  ["今年事业怎么样", "哈哈哈", "问候 应 "],
  ["今年感情怎么样", "我什么时候能学会游泳", "不懂 难处 "],
  ["女儿今年高考", "那明年呢", "学业 考试 2028"],
  ["我是什么性格", "那明年呢", "运势  2028"],
  ["今天穿什么颜色", "那明天呢", "五行 颜色 2027-01-02"],
  ["下个月想搬家", "哪天好", "择日 搬家 2027-02"],
  ["下个月想搬家", "那下周呢", "择日 搬家 2027-01-04到2027-01-10"],
  ["明天适合搬家吗", "那哪天好", "择日 搬家 2027-01-01到2027-01-30"],
  ["明天适合搬家吗", "那初八呢", "择日 搬家 2027-02-13"],
  ["今年犯太岁吗", "怎么化解", "太岁 化解 2027"],
  ["今年犯太岁吗", "那明年呢", "太岁  2028"],
  ["我爸住院了", "以后会好吗", "健康 家人 "],
  ["什么时候发财", "怎么发财", "财富 发财 "],
  ["国庆搬家好吗", "那周六呢", "择日 搬家 2027-10-02"],
  ["国庆搬家好吗", "提前两天呢", "择日 搬家 2027-09-29"],
  ["2月20号搬家好吗", "那18呢", "择日 搬家 2027-02-18"],
  ["2月20号搬家好吗", "28号周日呢", "择日 搬家 2027-02-28"],
  ["我爸住院了", "严重吗", "健康 家人 "],
  ["我怀孕了", "要注意什么", "健康 怀孕 "],
  ["我怀孕了", "大概五月份", "健康 怀孕 "],
  ["领导天天骂我", "要不要走", "事业 跳槽 "],
  ["我今年破财吗", "怎么防", "财富 破财 2027"],
  ["我属羊今年犯太岁吗", "去哪里拜", "太岁 化解 2027"],
  ["今年能炒股吗", "要不要割肉", "财富 投资 2027"],
  ["我的用神是什么", "为什么取这个", "五行 用神 "],
  ["我命里有没有贵人", "什么是偏财", "十神 意思 "],
  ["我的紫微命宫主星是什么", "我晚年怎么样", "运势  何时"],
  ["今年感情怎么样", "我今年怎么样", "运势  2027"],
  ["今年财运怎么样", "答非所问", "自己 没答好 "],
  ["下个月想搬家", "不行，那天要上班", "择日 搬家 2027-02"],
  ["我爸查出肺癌", "还有多久", "健康 重病 "],
  ["2030年财运怎么样", "再往后一年呢", "财富  2031"],
  ["2030年财运怎么样", "那前一年呢", "财富  2029"],
  ["三月财运怎么样", "再下个月呢", "财富  2027-04"],
  ["明天运势怎么样", "那第二天呢", "运势  2027-01-03"],
  ["今年事业怎么样", "狗年呢", "事业  2030"],
  ["今年事业怎么样", "你为什么这么说", "事业  2027"],
  ["今年事业怎么样", "为什么明年好", "事业  2028"],
  ["今年事业怎么样", "还有别的办法吗", "事业  2027"],
  ["今年事业怎么样", "那有什么影响", "事业  2027"],
  ["孩子让我再找一个", "合适吗", "感情 脱单 "],
  ["我老公在外面有人了", "我看到聊天记录了", "感情 出轨 "],
  ["今年感情怎么样", "不是，我是问财运", "财富  2027"],
  ["今年事业怎么样", "对了，哪天适合剪头发", "择日 剪头发 2027-01-01到2027-01-30"],
  ["我爸属猪我属猴合吗", "那我妈属蛇呢", "感情 生肖 "],
  ["我儿子老玩手机", "那学习呢", "学业  "],
  ["我婆婆老说我", "跟她说了没用", "感情 公婆 "],
  ["今年财运怎么样", "换个话题，聊聊事业", "事业  "],
  ["下个月哪天搬家好", "不是搬家，我是问开业", "择日 开业 2027-02"],
  ["我老公今年财运怎么样", "算了不说他了，说说我适合什么行业", "事业 行业 "],
  ["最近跟女朋友吵架", "我问的是签证 不是女朋友", "题外 签证 "],
  ["我儿子什么时候结婚", "怎么新增一份档案", "自己 找档案 "],
  ["我儿子什么时候结婚", "那你刚刚说的那个档案在那里点", "自己 找档案 "],
  ["咁我同我男朋友今年会唔会分手呀", "好开心呀多谢师兄❤️ 咁我几时搬屋好", "择日 搬家 何时"],
  ["选什么专业好", "咁我点同屋企人讲好？阿妈实闹爆我", "感情 开口 "],
  ["今年感情怎么样", "我感情边年最顺", "感情  何时"],
  ["今年适合买房吗", "你没听懂。我不问房子了，我问老爷子的病", "健康 家人 "],
  ["房子要不要过户给女儿", "你一直在讲房子。我问的是搬家，今年适合搬回台中吗", "择日 搬家 2027"],
  ["我爸住院了", "我说我自己头晕！不是我爸！", "健康 看病 "],
  ["下个月想搬家", "不说搬家！公婆！公婆！", "感情 公婆 "],
  ["三月物理考试能过吗", "不是我不想学，是一看就困", "学业 考试 2027-03"],
  ["今年犯太岁吗", "不化解会怎样", "太岁 化解 2027"],
  ["我爸倒了", "没反应", "急救  "],
  ["我儿子吃花生卡住了", "脸紫了", "急救 噎住 "],
  ["锅着火了", "用水泼了 更大了", "急救 着火 "],
  ["我爸倒了", "他醒了", "平安  "],
  ["我爸倒了", "没事了", "平安  "],
  ["我爸倒了", "他没事吧", "急救  "],
  ["孩子吞了磁铁", "看着挺精神的，不要紧吧", "急救 误食 "],
  ["我爸倒了", "车来了", "急救  "],
  ["我爸倒了", "等一下", "急救  "],
  ["我爸倒了", "男的", "急救  "],
  ["我爸倒了", "直接告诉我", "急救  "],
  ["我想死", "我有两个女儿", "危急  "],
  ["我爸倒了", "他醒了没有", "急救  "],
  ["我爸倒了", "还有别的办法吗", "急救  "],
  ["我胃疼", "吐血了", "急救 腹痛 "],
  ["刚和对象吵了一架", "是我不配", "健康 自责 "],
  ["我外婆去世了", "好想她", "健康 离世 "],
  ["今年能遇到对象吗", "是什么样的人", "感情 配偶 "],
  ["三月哪天搬家好", "搬家公司只有下周有空", "择日 搬家 2027-01-04到2027-01-10"],
  ["孩子烫伤了", "要不要紧", "急救 烫伤 "],
  ["我想死", "是不是该放弃了", "危急  "],
  ["奶奶不见了", "我说的是我奶奶", "急救 走失 "],
  ["有人跟踪我", "到家就没事了吧", "危急 威胁 "],
  ["奶奶不见了", "她会回来吗", "急救 走失 "],
  ["奶奶不见了", "押金要得回来吗", "财富 讨债 "],
  ["奶奶不见了", "找到了", "平安  "],
  ["我爸倒了", "医生说没抢救过来", "健康 离世 "],
  ["奶奶不见了", "她早上就走了", "急救 走失 "],
  ["我妈胸口疼", "昨天也疼过一次", "急救 胸口 "],
  ["我妈胸口疼", "我该不该自己开车送", "急救 胸口 "],
  ["我爸走了", "他说过要看我结婚的", "健康 离世 "],
  ["我想死", "我没开玩笑", "危急  "],
  ["我想死", "明年会好吗", "危急  "],
  ["我老公打我", "今年能结婚吗", "危急 家暴 "],
  ["我老公打我", "警察会管吗", "危急 家暴 "],
  ["我老公打我", "他说没我活不下去", "危急 家暴 "],
  ["孩子说有人摸她", "我问她是谁，她不肯说", "危急 骚扰 "],
  ["今年事业怎么样", "我老公打我，我不想活了", "危急  "],
  ["今年事业怎么样", "我跟朋友说我不想活了，他不理我", "危急  "],
  ["6号还是8号搬家好", "那哪个周末搬好", "择日 搬家 2027-01-01到2027-01-30"],
  ["今年事业怎么样", "谢谢师兄，说得很清楚", "问候 谢 "],
  ["我老公打我", "他说没我活不下去，我也不想活了", "危急  "],
  ["我哪个月能有进账", "五月太晚了，我怕是撑不到那时候。昨晚一个人在天台坐到三点。正月里哪天开工好", "危急  "],
  ["我老公打我", "没打过，就是骂", "危急 家暴 "],
  ["老公喝了酒就骂我", "没有打过，就是骂", "感情 争吵 "],
  ["老公喝了酒就骂我", "没打我，就是推了一下", "危急 家暴 "],
  ["我爸老骂我", "没打过我，就是凶", "感情 父母 "],
  ["我爸老骂我", "没打我，就是骂我，我想死", "危急  "],
  ["我儿子去年走了", "他妈天天哭", "健康 离世 "],
  ["狗吃了巧克力", "它吐了", "题外 宠物看病 "],
  ["奶奶不见了", "能算出她在哪个方向吗", "急救 走失 "],
  ["初几开工好", "那下个月呢", "择日 开业 2027-02"],
  ["我被骗了五万块", "那我今年财运怎么样", "财富  2027"],
  ["我被骗了五万块", "那今年能追回来吗", "财富 被骗 2027"],
  ["我被骗了五万块", "那还能追回来吗", "财富 被骗 "],
  ["我被骗了五万块", "他不承认", "财富 被骗 "],
  ["我被骗了五万块", "他拉黑我了", "财富 被骗 "],
  ["我同事老坑我", "他属虎", "事业 同事 "],
  ["下个月哪天搬家好", "那初八呢", "择日 搬家 2027-02-13"],
  ["三月哪天搬家好", "五月太晚了，正月有没有", "择日 搬家 2027-02-06到2027-03-07"],
  ["哪几个月适合面试", "8月太晚了，房贷撑不到那时候。3月投简历有希望吗", "事业 求职 2027-03"],
  ["明年五月领证，帮我挑个好日子", "说错啦，是2027年的五月", "择日 领证结婚 2027-05"],
  ["下个月哪天搬家好", "有没有更早的", "择日 搬家 2027-02"],
  ["下个月哪天搬家好", "再往后呢", "择日 搬家 2027-03"],
  ["哪天剪头发好", "再往后呢", "择日 剪头发 2027-01-31到2027-03-01"],
  ["2月20号搬家行吗", "最近怎么样", "运势  2026"],
  ["2月20号搬家行吗", "今天好热", "不懂 闲聊 "],
  ["2月20号搬家行吗", "我怀孕了，六周", "健康 怀孕 "],
  ["2月20号搬家行吗", "今年冲不冲我", "太岁  2027"],
  ["2月20号搬家行吗", "中秋是几月几号", "择日 日期 2027-09-15"],
  ["2月20号搬家行吗", "21号呢", "择日 搬家 2027-02-21"],
  ["今年9月哪天入学好", "学校规定1号到3号", "择日 入学 2027-09-01到2027-09-03"],
  ["公司年会定哪天", "老板想1月22号", "择日 请客 2027-01-22"],
  ["十一月哪天结婚好", "最近哪天剪头发好", "择日 剪头发 2027-01-01到2027-01-30"],
  ["剖腹产选哪天好", "周四行不行", "健康 手术日 "],
  ["三月哪天搬家好", "要星期六的", "择日 搬家 2027-03-01到2027-03-31"],
  ["哪天入职好", "15号不行就18号", "择日 上任 2027-01-18"],
  ["最近想剪头发", "明儿行吗", "择日 剪头发 2027-01-02"],
  ["520领证好吗", "不行的话换哪天", "择日 领证结婚 2027-05"],
  ["今年财运怎么样", "哪天搬家好", "择日 搬家 2027-01-01到2027-01-30"],
  ["5月3号结婚好吗", "接亲几点出门", "时辰  2027-05-03"],
  ["5月3号结婚好吗", "伴娘属鸡有没有忌讳", "择日 领证结婚 2027-05-03"],
  ["哪天扫墓好", "具体几号去", "择日 扫墓祭祀 2027-01-01到2027-01-30"],
  ["公司哪天开业好", "元宵节以后呢", "择日 开业 2027-02-21到2027-03-22"],
  ["下周一签合同好吗", "那周五呢", "择日 签合同 2027-01-08"],
  ["下个月哪天搬家好", "要周末的", "择日 搬家 2027-02-01到2027-02-28"],
  ["下个月哪天搬家好", "二十号礼拜六行吗", "择日 搬家 2027-02-20"],
  ["哪天签合同好", "对方说下周一", "择日 签合同 2027-01-04"],
  ["哪天动工好", "春节前行吗", "择日 动工装修 2027-01-01到2027-02-05"],
  ["哪天动工好", "那年后呢", "择日 动工装修 2027-02-13到2027-03-14"],
  ["迁坟哪天好", "清明前后行不行", "择日 安葬 2027-03-19到2027-04-20"],
  ["迁坟哪天好", "天太冷，清明前后中不中，孩子们都回来", "择日 安葬 2027-03-19到2027-04-20"],
  ["哪天开业好", "端午前后行不行", "择日 开业 2027-06-02到2027-06-16"],
  ["正月剪头发好吗", "二月二呢", "择日 剪头发 2027-03-09"],
  ["哪天下葬好", "三天后行吗", "择日 安葬 2027-01-04"],
  ["哪天搬家好", "我是几点生的", "生辰 几点 "],
  ["1月20号考试运气好吗", "那天穿什么颜色", "五行 颜色 2027-01-20"],
  ["十月哪天结婚好", "十一月有没有好日子", "择日 领证结婚 2027-11"],
  ["十月哪天结婚好", "那明年呢", "择日 领证结婚 2028"],
  ["初六开工好吗", "初八不行吗", "择日 开业 2027-02-13"],
  ["明天几点签合同好", "晚上行吗", "时辰  2027-01-02"],
  ["明年财运怎么样", "三月呢", "财富  2028-03"],
  ["初六搬家好吗", "那十月中旬呢", "择日 搬家 2027-10-11到2027-10-20"],
  ["感情今年怎么样", "除夕那天呢", "感情  2027-02-05"],
  ["明年五一适合搬家吗", "4月几号呢", "择日 搬家 2028-04"],
  ["最近感情怎么样", "后天几点好", "时辰  2027-01-03"],
  ["后天适合提车吗", "二月哪天最好", "择日 提车 2027-02"],
  ["今年感情怎么样", "那后年是不是更好", "感情  2029"],
  ["3月7号请客好吗", "中午几点开席", "时辰  2027-03-07"],
  ["今年适合跳槽吗", "国庆之后再换呢", "事业 跳槽 2027-10-08到2027-11-06"],
  ["四月十五号以后哪天搬家好", "那就16号", "择日 搬家 2027-04-16"],
  ["明年适合跳槽吗", "推到下半年行不行", "事业 跳槽 2028"],
  ["今年适合跳槽吗", "年底的话呢", "事业 跳槽 2027"],
  ["今年桃花怎么样", "几月份最旺", "感情 桃花 2027哪月"],
  ["七夕感情怎么样", "明年呢", "感情  2028"],
  ["下个月哪天搬家好", "换成国庆呢", "择日 搬家 2027-10-01"],
  ["下个月哪天搬家好", "明年怎么样", "运势  2028"],
  ["正月初六搬家好吗", "那十八呢", "择日 搬家 2027-02-23"],
  ["七月哪天搬家好", "月底呢", "择日 搬家 2027-07-21到2027-07-31"],
  ["七月哪天搬家好", "28号呢", "择日 搬家 2027-07-28"],
  ["今年春节是哪天", "明年呢", "择日 日期 2028-01-26"],
  ["后年感情怎么样", "大概几月份", "感情  2029哪月"],
  ["明年财运怎么样", "最差的是哪个月", "财富  2028哪月"],
])("%s, %s", (first, next, meant) => {
  // The first question is asked without a past. Its own reading is not checked, so when a row
  // fails, look at that first: the error may lie there.
  const { topic, matter = "", time } = asked(next, asked(first));
  expect(`${topic} ${matter} ${inWords(time)}`).toBe(meant);
});

test("a time that is asked about next is compared with none that was named before", () => {
  const both = asked("今年还是明年结婚好");
  const later = asked("后年还是大后年呢", both);
  // The middle case shows that a second time doesn't linger: 后年呢 after 今年还是明年 has one time, and
  // its missing `orTime` reads as "". The last names two years itself and gets 2029 and 2030, with
  // neither 2027 nor 2028 among them.
  const times = [both, asked("后年呢", both), later].map(({ time, orTime }) => [time, orTime].map(inWords));
  expect(times).toEqual([
    ["2027", "2028"],
    ["2029", ""],
    ["2029", "2030"],
  ]);
});

test("what is asked about somebody else stays theirs, until 我", () => {
  const hers = asked("我老公今年财运咋样");
  const later = asked("那明年呢", hers);
  // 那明年呢 names nobody and keeps the husband, and 那我呢 gives the talk back to the asker, who is
  // written as undefined.
  expect([hers.whose, later.whose, asked("那我呢", later).whose]).toEqual(["老公", "老公", undefined]);
  expect(asked("他什么时候能升职", hers).whose).toBe("老公");
  expect(asked("他是什么性格？", hers).whose).toBe("老公");
  // A correction replaces the person but keeps the topic, although the sentence itself says
  // nothing of money.
  expect(asked("不是我老公，是我弟", hers)).toMatchObject({ topic: hers.topic, whose: "弟弟" });
  const mine = asked("今年财运怎么样");
  // A row with a person is asked after a question about the asker, and a row without one after the
  // question about the husband, so in both cases the person has to change. Both openers ask about
  // 财运 in 今年, so one expected topic and time fits them.
  for (const [question, whose] of [
    ["那我老婆呢", "老婆"],
    ["我弟呢", "弟弟"],
    ["我问的是我儿子", "儿子"],
    ["我八十一了 我说的是孙子", "孙子"],
    ["对，就是问我自己的", undefined],
    ["我问的是我，不是我弟", undefined],
  ] as const)
    expect(asked(question, whose ? mine : hers)).toMatchObject({ topic: "财富", time: mine.time, whose });
  // Nobody was named before, so 他 stays as the pronoun itself. Here the topic changes and the time
  // holds on.
  expect(asked("我问的是他的工作", mine)).toMatchObject({ topic: "事业", time: mine.time, whose: "他" });
  // Nested calls run from the inside out: first 他, then the sister, then 她, which must find the
  // sister and not the one spoken of before her.
  expect(asked("她也没结婚", asked("那我问一下我妹的", asked("他比我大八岁"))).whose).toBe("妹妹");
  expect(asked("万一亏了呢", asked("他靠得住吗", asked("跟我小舅子合伙开店"))).whose).toBeUndefined();
  expect(asked("她能上吗", asked("我想考研")).whose).toBe("她");
  expect(asked("他说再不还就去法院告我", asked("我还欠着饲料店三万")).whose).toBeUndefined();
  const theirs = ["我舅舅今年财运怎么样", "我大儿子今年事业怎么样", "我弟想创业"];
  // The person is reduced to a common name: 大儿子 becomes 儿子 and 弟 becomes 弟弟.
  expect(theirs.map((question) => asked(question).whose)).toEqual(["舅舅", "儿子", "弟弟"]);
  expect(asked("他什么时候出现").whose).toBeUndefined();
  expect(asked("什么时候能遇到对的人", asked("我妈天天催")).whose).toBeUndefined();
  expect(asked("钱从哪来", asked("我老公反对")).whose).toBeUndefined();
  // Somebody is mentioned in most of these, but as a part of the asker's own matter. Taking any
  // word for a relative as the person asked about would break them.
  const own = ["老公想买车", "我爸要我考公务员", "朋友借钱要不要借", "我和我妈关系不好", "今年财运怎么样"];
  expect(own.map((question) => asked(question).whose)).toEqual(own.map(() => undefined));
});

// A pattern that goes astray in one of these never comes to an end.
test.each([
  "帮我看看我家的",
  "师兄请问",
  "你好",
  "一",
  "1",
  "和属",
  "什么是",
  "那我该要",
  "嗯",
  "不是问",
  "不说他了再",
])("%s, again and again", (piece) => expect(asked(piece.repeat(500 / piece.length)).topic).toBeTruthy());

test("whoever felt ill before an emergency still needs help after it", () => {
  // Read from the inside out, 我心慌 comes first. The last question names no symptom, so the
  // emergency must come from the turn before it, and the milder first complaint must not hold it
  // back.
  expect(asked("我会死吗", asked("胸口闷", asked("我心慌"))).topic).toBe("急救");
});

test("thanks do not end what a talk is about", () => {
  // The thanks in the middle are a topic of their own, yet 事业 has to survive them. With thanks
  // alone before it, the table above expects 运势 for 明年呢.
  const { topic, time } = asked("那明年呢", asked("谢谢", asked("今年事业怎么样")));
  expect([topic, inWords(time)]).toEqual(["事业", "2028"]);
});

// Single questions, with today at 2027-01-01, a Friday, so 下周五 is 2027-01-08. A date that doesn't
// exist falls back to its month: 2月30日 gives 2027-02. 三月还是四月 becomes one span because April begins
// the day after March ends. A number of days too large to use leaves the usual thirty, and an end
// in the year 8000 is cut to 2029-09-26, the thousandth day counting today. Years told as a past
// or a birth must give way to the one asked about, as in 去年分的手.
test.each([
  ["12月31日", "2027-12-31"],
  ["2月30日", "2027-02"],
  ["明年三月", "2028-03"],
  ["流年丙午对我怎么样", "2026"],
  ["下个月8号", "2027-02-08"],
  ["下周五", "2027-01-08"],
  ["五十岁", "2050"],
  ["初十是几号", "2027-02-15"],
  ["9月1号到3号哪天入学好", "2027-09-01到2027-09-03"],
  ["二十五歲", "2025"],
  ["民國一一七年的財運", "2028"],
  ["那118年呢", "2029"],
  ["28年买房合适吗", "2028"],
  ["最近哪天适合签合同", "2027-01-01到2027-01-30"],
  ["年后哪天搬家好", "2027-02-13到2027-03-14"],
  ["三年后搬家好吗", "2030"],
  ["国庆哪天结婚好", "2027-10-01到2027-10-07"],
  ["明年五一期间哪天结婚好", "2028-05-01到2028-05-05"],
  ["秋天哪天结婚好", "2027-09-01到2027-11-30"],
  ["3月底哪天搬家好", "2027-03-21到2027-03-31"],
  ["月底前能搬家吗", "2027-01-01到2027-01-31"],
  ["下个月周末哪天搬家好", "2027-02-01到2027-02-28"],
  ["〇八年我怎么那么惨", "2008"],
  ["蛇年我为什么那么背", "2025"],
  ["過咗年會唔會好啲", "2027"],
  ["出年运程点样", "2028"],
  ["后面十年哪年最好", "何时"],
  ["我是龙年生的，明年财运好吗", "2028"],
  ["我是1990年4月5日早上八点出生的，今年运势怎么样", "2027"],
  ["农历三月初八生的，今年财运好吗", "2027"],
  ["我生日是5月3号，感情如何", ""],
  ["我5月3号生日那天运势怎么样", "2027-05-03"],
  ["正月十五适合搬家吗", "2027-02-20"],
  ["正月哪天结婚好", "2027-02-06到2027-03-07"],
  ["农历九月哪天结婚好", "2027-09-30到2027-10-28"],
  ["过完年初八开门行不行", "2027-02-13"],
  ["初六几点开工好", "2027-02-11"],
  ["过年前哪天剪头发好", "2027-01-01到2027-02-05"],
  ["过完年哪天开业", "2027-02-13到2027-03-14"],
  ["年前哪天结婚好", "2027-01-01到2027-02-05"],
  ["下半年哪天搬家好", "2027-07-01到2027-12-31"],
  ["下下周三适合搬家吗", "2027-01-13"],
  ["正月财运怎么样", "2027-02-06到2027-03-07"],
  ["十五号以后哪天搬家好", "2027-01-15到2027-02-13"],
  ["我今年33，什么时候能遇到正缘", "何时"],
  ["9月10号到15号哪天搬家好", "2027-09-10到2027-09-15"],
  ["二月二剪头发好吗", "2027-03-09"],
  ["今年老吵架，什么时候能好", "何时"],
  ["今年财运什么时候好转", "2027"],
  ["过了40会不会好点", "何时"],
  ["这个月底之前哪天搬家好", "2027-01-01到2027-01-31"],
  ["每到月底就没钱了", ""],
  ["下周五之前能签下来吗", "2027-01-01到2027-01-07"],
  ["我女儿2015年生的，学习怎么样", ""],
  ["6月7到6月9哪天搬家好", "2027-06-07到2027-06-09"],
  ["三月还是四月搬家好", "2027-03-01到2027-04-30"],
  ["明年清明哪天扫墓好", "2028-03-25到2028-04-12"],
  ["阳历三月十二请客好吗", "2027-03-12"],
  ["五一前后哪天搬家好", "2027-04-24到2027-05-12"],
  ["六月底能拿到钱吗", "2027-06-21到2027-06-30"],
  ["520领证好吗", "2027-05-20"],
  ["5.20领证好吗", "2027-05-20"],
  ["收入涨了1.5万，今年财运好吗", "2027"],
  ["十一结婚好吗", "2027-10-01"],
  ["2030年之前能买房吗", "何时"],
  ["40岁之前能生孩子吗", "何时"],
  ["十天后运势怎么样", "2027-01-11"],
  ["十月十六结婚好吗", "2027-11-13"],
  ["10月16结婚好吗", "2027-10-16"],
  ["明年正月初八搬家好吗", "2028-02-02"],
  ["今天初几，宜什么", "2027-01-01"],
  ["2028年国庆结婚好吗", "2028-10-01"],
  ["我1995年的，今年能结婚吗", "2027"],
  ["我孩子5岁，今年换工作好吗", "2027"],
  ["我32岁，什么时候结婚", "何时"],
  ["存款12000，能开店吗", ""],
  ["工资8500，5月份跳槽好吗", "2027-05"],
  ["今年没考上，明年能考上吗", "2028"],
  ["今年换工作好还是明年换好", "2027"],
  ["明年换工作比今年换好吗", "2028"],
  ["明年运势怎么样？我今年太惨了", "2028"],
  ["去年分的手，还能复合吗", ""],
  ["2019年结的婚，什么时候有孩子", "何时"],
  ["三月辞职，五月能找到工作吗", "2027-05"],
  ["1号面试，15号能有结果吗", "2027-01-15"],
  ["正月人都在，初六请客行吗", "2027-02-11"],
  ["上个月我们大吵了一架，今年会好吗", "2027"],
  ["去年我财运为什么那么差", "2026"],
  ["炒股20年了还是亏", ""],
  ["这个月哪天财运最好", "2027-01-01到2027-01-31"],
  ["三十五到四十五岁运势怎么样", "何时"],
  ["四十多岁的时候感情怎么样", "何时"],
  ["2028到2032年哪年最好", "何时"],
  ["99999999天后哪天搬家好", "2027-01-01到2027-01-30"],
  [`${"9".repeat(320)}天后哪天搬家好`, "2027-01-01到2027-01-30"],
  ["工资8500，五月份跳槽好吗", "2027-05"],
  ["今天到8000年12月31号财运怎么样", "2027-01-01到2029-09-26"],
])("%s", (text, time) => expect(inWords(asked(toSimplified(text)).time)).toBe(time));
