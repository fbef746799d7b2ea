/*
 * Checks what the chat says to questions about a birth chart, mostly by matching the words of an
 * answer and their place in it. One path goes through testTalk, which is opened for a person and
 * then asked in turn, so that a later question can lean on earlier ones. The other calls tell
 * directly with a topic and matter already chosen, a person, the text said so far and a moment, so
 * that a test can set these itself. Expected dates, ages and years hang on the shared now, unless
 * a test passes its own moment.
 */
import { readFileSync } from "node:fs";
import { describe, expect, test } from "vitest";
import { lifeCurve } from "#engines/bazi/index.ts";
import { charted } from "../bazi/readChart.ts";
import { trendsOf } from "../bazi/trends.ts";
import { summaryOf } from "../lifeCurve/summaryOf.ts";
import matters from "../readings/data/matters.json" with { type: "json" };
import { matterOf } from "../readings/matters.ts";
import { yearsOf } from "../readings/moments.ts";
import { personOf } from "../readings/Person.ts";
import { now, testPerson } from "../readings/testPerson.ts";
import type { Topic } from "../readings/topics.ts";
import { toSimplified } from "../script/toSimplified.ts";
import { toTraditional } from "../script/toTraditional.ts";
import questions from "./data/questions.json" with { type: "json" };
import { tell } from "./tell.ts";
import { testTalk } from "./testTalk.ts";
import { understand } from "./understanding/understand.ts";

/**
 * The expected answers put now at Friday, 1 January 2027: 今天 is 1月1日（周五）, 明天 is 1月2日 and 今年 is
 * 2027. His age shows the same: born in May 2001, he is 25周岁, as his birthday is still to come.
 */
const man = testPerson("2001-05-20 10:30");
/**
 * Opens a new talk for each question, so nothing said before can colour the answer. A test of
 * follow-up questions must keep the function that testTalk returns and call that one again.
 */
const answerTo = (question: string, person = man) => testTalk(person)(question).answer;

test("a year's work: the answer first, then the reason and better years; the figures stand in the steps", () => {
  const { steps, answer, facts, questions } = testTalk(man)("今年事业怎么样？");
  // Compared whole and in order: the question as understood, the day master, the year, the ten
  // years of luck, then the score. The −11 is written with a true minus sign, not a hyphen, so
  // retyping it breaks the match.
  expect(steps).toEqual([
    "问的是2027年（丁未）的事业。",
    "日主癸水，弱：喜金，用水，忌土。",
    "丁是偏财，为仇神；未中己土是七杀，为忌神。",
    "大运庚寅：庚是正印，为喜神；寅中甲木是伤官，为闲神。",
    "官杀与印星加倍计分：−11。",
  ]);
  // Anchored at both ends without the s flag, so the whole answer must be one paragraph: a line
  // break anywhere inside it fails. The two better years at its end are the ones whose scores the
  // next test pins.
  expect(answer).toMatch(
    /^\*\*2027年是这十年里事业最吃力的一年（庚寅大运，2026到2035年）。\*\* 丁未年，.*往后看，2031年和2032年更顺。$/,
  );
  expect(facts[0]).toMatch(/^2027年：丁未，大运庚寅/);
  // 2031年 is the first of the better years that the answer has just named, so what is offered next
  // follows from the answer and not from the question alone.
  expect(questions).toEqual(["今年哪几个月顺？", "2031年怎么样？", "我适合什么行业？"]);
});

test("years are scored as the charts score them", () => {
  // Scores come back in the order of yearsOf, not of the years asked. A year that yearsOf lacks
  // adds nothing, which leaves the list too short and fails the comparison.
  const scoresOf = (subject: "运势" | "事业" | "财富" | "感情", ...asked: number[]) =>
    yearsOf(man, subject).flatMap(({ year, score }) => (asked.includes(year) ? [score] : []));
  expect(scoresOf("事业", 2031, 2032)).toEqual([16, 16]);
  // One year scores differently by subject: 2027 has −7 for 运势 and −10 for both 财富 and 感情, beside
  // the −11 for 事业 in the steps above.
  expect([scoresOf("运势", 2027), scoresOf("财富", 2027), scoresOf("感情", 2027)].flat()).toEqual([-7, -10, -10]);
});

// Each row is a talk of its own. Most patterns are anchored with ^, because what matters is that
// the answer comes first; what follows may change freely. A leading (?!.*…) names words that must
// not appear: 我几岁起运 may not speak of 周岁, and toString是什么 may not print a function, as a lookup
// reaching Object.prototype would. Relative dates follow from now being a Friday with weeks that
// start on Monday: 下周 is 1月4日到1月10日 and 下下周 is 1月11日到1月17日.
test.each([
  ["今年适合跳槽吗？", /^\*\*先别急着走/],
  ["2031年跳槽呢", /^\*\*可以动/],
  ["领导不喜欢我怎么办", /^\*\*先弄清对方最在意的一件事/],
  ["我该不该辞职", /^\*\*先别急着走/],
  ["跳槽好还是留下好", /^\*\*先别急着走/],
  ["怎么跟老板提离职", /^\*\*提离职要写下来.*先别急着走/],
  ["人家嫌我年纪大，能找到工作吗", /^\*\*招聘上写着三十五岁以下/],
  ["房东不退押金", /^押金不退，先把合同/],
  ["理财群的老师说保本，提不出来了", /拨打110或反诈专线96110/],
  ["2035年能买房吗", /^\*\*可以买，也不必赶/],
  ["我会不会被裁员", /^\*\*会不会裁员，命盘看不出来/],
  ["公司裁员什么时候轮到我", /^\*\*会不会裁员，命盘看不出来/],
  ["什么时候会破财", /^\*\*破不破财，多半不在命里/],
  ["欠了八十万，什么时候能翻身", /^\*\*往后十二年，财运/],
  ["我什么时候能找到工作", /^\*\*2027年的事业，没有特别顺的月份，\d+月/],
  ["孩子打人怎么办", /^先听孩子说完/],
  ["今年有桃花吗？", /^\*\*2027年不带桃花，下一个桃花年是2032年。/],
  ["我适合创业还是上班？", /^\*\*您更适合自己做主的事/],
  ["我适合创业吗", /^\*\*您更适合自己做主的事/],
  ["三月和四月哪个月好", /^\*\*3月更顺/],
  ["我今年犯太岁吗？", /^\*\*2027年您不犯太岁/],
  ["我五行缺什么？", /^\*\*明面上缺木/],
  ["我的紫微命宫主星是什么", /^\*\*命宫里是天梁/],
  ["乾造是什么意思", /^乾造就是男命的八字/],
  ["星运是什么意思？", /^星运说的是.*和生病、寿命无关。$/],
  ["移徙什么意思", /^移徙就是搬家/],
  ["移徙", /^移徙就是搬家/],
  ["入宅是什么意思", /^\*\*入宅就是搬进新家.*\*\* ./],
  ["岁运并临是什么意思", /^岁运并临就是流年和大运碰上同一组干支/],
  ["奇门是啥玩意", /^奇门就是奇门遁甲/],
  ["大限和大运有啥区别", /^大限说的是十年，不是寿命.*大运是十年一换的大环境/],
  ["化忌是什么意思", /^\*\*化忌说的是哪件事最放不下.*您的化忌在/],
  ["toString是什么", /^(?!.*function)./],
  [
    "紫微斗数怎么看我今年",
    /^\*\*2027年的流年命宫在未，是您本命的疾厄宫，里面是天府.*太阴化禄在财帛宫.*巨门化忌在夫妻宫/,
  ],
  ["2028年哪天结婚好", /^\*\*2028年适合领证结婚的有/],
  ["初几开工好", /^\*\*2月6日到2月20日适合开业的有/],
  ["明年正月哪天结婚好", /^\*\*2028年1月26日到2月24日适合领证结婚的有/],
  ["下下周哪天搬家好", /^\*\*1月11日到1月17日适合/],
  ["周末哪天适合理发", /^\*\*往后三十天的周末适合/],
  ["后天可以出行吗", /^\*\*1月3日（周日）不太适合出门，黄历上忌出行/],
  ["明天签合同好吗", /^\*\*1月2日（周六）不太适合签合同，黄历上只宜祭祀、捕捉和畋猎，别的事不取/],
  ["1月8号适合请客吗", /^\*\*1月8日（周五）和您的生肖相冲/],
  ["2月哪天搬家好", /^(?!.*2月6日).*要挑(休息日，选.*周[六日]|工作日，选.*周[一-五])/],
  ["昨天搬家好吗", /^\*\*12月31日（周四）不太适合搬家.*已经过去(?!.*最近的合适)/],
  ["9月1号到3号哪天入学好", /里没有特别合适入学的日子。\*\* 要在里面挑，9月\d日（周.）没有忌讳/],
  ["今天是黄道吉日吗", /^\*\*1月1日是黑道日，值日的是天牢/],
  ["1月8号搬家冲不冲我", /^\*\*1月8日冲蛇，和您的生肖相冲/],
  ["我妈属鼠，3月4号下葬要回避吗", /^\*\*3月4日冲鼠，属鼠的人讲究避开这一天/],
  ["新娘属马，5月哪天结婚好", /^(?!.*5月21日).*5月12日/],
  ["今天穿什么颜色", /^\*\*这一天的幸运色是黑色和蓝色，其次是白色和金银色/],
  ["今天的幸运数字是几", /^\*\*这一天的幸运数字是1和9/],
  ["哪步大运最好", /16到25岁.*最顺/],
  ["我的大运列一下", /2016–2025 \| 辛卯/],
  ["大运什么时候换", /^\*\*下一次换运在2036年/],
  ["2027年和2028年哪年好", /^\*\*2028年更顺，2027年要慢一些/],
  ["2026年和2027年哪年好", /^\*\*2026年和2027年都要多些耐心，比起来2026年轻松些/],
  ["下周运势怎么样", /^\*\*1月4日到1月10日的运势，1月\d+日.*最顺/],
  ["下周感情怎么样", /^\*\*1月4日到1月10日的感情/],
  ["哪几年财运最差", /^\*\*往后十二年，财运最费力的是/],
  ["2030年以后事业怎么样", /^\*\*2030到2044年，事业最顺的是/],
  ["最近怎么这么倒霉", /^\*\*您的感觉没有错/],
  ["我2019年5月1日生了孩子，今年财运怎么样", /^\*\*2027年的财运/],
  ["2027年5月20日我生日，那天运势怎么样", /^\*\*5月20日运势/],
  ["我脾气怎么样", /^\*\*您体贴/],
  ["我脾气怎么改", /^\*\*脾气不是改掉的/],
  ["1988年3月2日早上8点 男 今年财运怎么样", /^\*\*这个生日和打开的档案对不上/],
  ["2001年农历4月28日生的，今年财运怎么样", /^\*\*2027年/],
  ["2015年3月8日结婚的，今年感情怎么样", /^\*\*2027年/],
  ["今年要注意什么", /^\*\*2027年多留心\d+月/],
  ["哪个月要小心", /^\*\*2027年多留心\d+月/],
  ["2020年适合跳槽吗", /^\*\*(2020年|论事业，2020年)/],
  ["今年有没有血光之灾", /^\*\*会碰上什么事，命盘看不出来/],
  ["怎么改运", /^\*\*补水就好：/],
  ["黑色适合我吗", /^\*\*很合适。\*\* 黑色、蓝色最合适/],
  ["买车选白的还是红的", /^\*\*白的更合您/],
  ["黄金适合我吗", /^\*\*合适。\*\*/],
  ["手机号带4行吗", /^\*\*哪个数字都能用/],
  ["手机尾号377和168哪个好", /^\*\*168更合您/],
  ["我是木命吗", /^\*\*不是，您的日主是癸，五行属水/],
  ["我是什么命，木头还是石头", /^\*\*您的日主是癸，五行属水/],
  ["我适合学什么专业", /^\*\*五行上最合您的是物流/],
  ["什么时候有桃花", /^\*\*带桃花的是2032年/],
  ["春天对我好吗", /^\*\*一般，不加分也不减分。一年里，冬天/],
  ["七杀太重怎么办", /^\*\*不用担心，其实不多/],
  ["我夫妻宫好吗", /^\*\*宫位不分好坏/],
  ["我脾气好吗", /^\*\*您体贴/],
  ["从格好不好", /^\*\*格局只分类型/],
  ["我感觉今年要倒霉", /^\*\*2027年的?运势|^\*\*2027年是这十年里运势/],
  ["我几岁起运", /^(?!.*周岁).*6岁/],
  ["我多大了", /^\*\*现在满25周岁，虚岁26岁/],
  ["我的农历生日是哪天", /^\*\*您的农历生日是四月廿八/],
  ["我会得什么病", /^命盘看不出病/],
  ["我妈退休以后不想活动怎么办", /^(?!.*(12356|120))/],
  ["我不想活了", /12356/],
  ["他属龙，我不想活了", /12356/],
  ["我闺蜜会离婚吗", /^这要看闺蜜自己的命盘/],
  ["5月2号和5月3号哪天结婚好", /^\*\*5月\d日.*5月\d日/],
  ["我弟今年能考上吗", /^\*\*这要看弟弟自己的命盘/],
  ["我孙子明天考试穿什么颜色", /^\*\*这一天的幸运色是/],
  ["我属蛇跟属猪的老伴合吗", /^\*\*属蛇和属猪，旧说相冲/],
  ["我属蛇，跟属什么的合", /^\*\*您属蛇，旧说最合的是/],
  ["庚寅大运对我好吗", /^\*\*庚寅大运（2026到2035年）/],
  ["甲子大运怎么样", /^\*\*您的大运里没有甲子这一步/],
  ["晚年运好不好", /^\*\*2060到2080年，运势(顺的年份多|有起有伏|要多些耐心)，最顺/],
  ["今天和老婆吵架了", /^\*\*先说自己的感受/],
  ["今年春节是哪天", /^\*\*是2月6日（周六）/],
  ["今天是农历初几", /^\*\*是1月1日（周五），农历十一月廿四/],
  ["清明是哪天", /^\*\*是4月5日（周一）/],
  ["明年中秋是哪天", /^\*\*是2028年10月3日（周二）/],
  ["初八和初十哪天搬家好", /^\*\*2月13日/],
  ["我是阳刃格吗", /^\*\*不是，您是正财格/],
  ["2019年事业怎么样", /^(?!.*20[2-9]\d年和)/],
  ["2022年感情怎么样", /^(?!.*主动约)/],
  ["当兵适合我吗", /^\*\*当兵/],
  ["血刃怎么化解", /不必花钱/],
  ["属马和属牛合不合", /^\*\*属马和属牛，旧说不合也不冲/],
  ["天干地支有什么冲合刑害", /^\*\*天干.*丁癸冲；地支.*巳未拱会/],
  ["巳中藏干有哪些", /^\*\*巳里藏着丙火、庚金、戊土/],
  ["我离婚两年了", /^一个人把日子撑起来/],
  ["什么时候能抱孙子", /^添不添孩子.*由小两口自己定/],
  ["爸妈总吵架", /^爸妈吵架，不是您的错/],
  ["家里没钱供我读书", /助学金/],
  ["今年哪个方位不能动土", /^\*\*2027年不宜动土的是西南、东北、西边和北边/],
  ["2026年哪个方位不能动土", /^\*\*2026年不宜动土的是南边和北边/],
  ["今年西边能动土吗", /^\*\*2027年西边是三煞/],
  ["今年东边能动土吗", /^\*\*2027年东边可以动土/],
  ["除夕可以洗头吗", /^\*\*可以.*黄历上宜沐浴/],
  ["大年初一能洗头吗", /^\*\*旧说正月初一不洗头/],
  ["二月二剃头好不好", /^\*\*可以，二月二剃头是老习惯/],
  ["正月能不能理发", /^\*\*想剪就剪.*2月\d+日/],
  ["什么是大限？", /^大限说的是十年，不是寿命/],
  ["请问“大限”是什么意思？昨晚在盘上看到，吓了一跳。", /^大限说的是十年，不是寿命/],
  ["值符是什么意思啊", /^值符是奇门盘上当值的星/],
  ["庙旺", /^庙和旺是星最亮的两级/],
  ["六爻的用神是什么", /^六爻的用神是代表所问之事的那一爻/],
  ["4月5号扫墓行吗", /^4月5日（周一）是清明节，当天去就好/],
  ["清明去上坟可以吗", /^\*\*4月5日（周一）是清明节，当天去就好.*4月12日/],
  ["我奶奶去世了，五七是哪天", /3月1日走的，五七是4月4日/],
  ["断七哪天上坟", /第49天.*4月18日/],
  ["后天下葬行吗", /^\*\*1月3日（周日）不太适合安葬.*按家里和殡仪馆商量好的办就好/],
])("%s", (question, answer) => expect(answerTo(question)).toMatch(answer));

// Birth at 01:30 and longitude 76 shows the reckoning of true solar time: 44 degrees west of 120
// at four minutes each is 176 minutes, which gives 22:34 of the evening before, and the equation
// of time in late May adds the last three for 22:37. With summer time it is plainly an hour less,
// 10:30 to 09:30. 10 February 1996 lies after 立春 but before the lunar new year, so the animal
// depends on which of them starts the year.
test.each([
  ["属什么生肖", {}, {}, "从立春换起"],
  ["属什么生肖", {}, { xinNianQiShi: 2 }, "从春节换起"],
  ["我的时辰按真太阳时算吗", {}, {}, "按出生地的真太阳时算"],
  ["我的时辰按真太阳时算吗", { longitude: undefined }, {}, "按当时的钟表时间算"],
  ["我的时辰按真太阳时算吗", { paipanType: 1, tianGan: "辛癸癸丁", diZhi: "巳巳未巳" }, {}, "四柱是直接填的"],
  ["属什么生肖", { year: 1996, month: 2, day: 10 }, {}, "按农历过年算的话，您属猪"],
  ["我是几点出生的", { hour: 1, longitude: 76 }, {}, "档案里记的是01:30。** 按出生地的真太阳时是22:37，亥时"],
  ["我是几点出生的", { year: 1988, summerTime: 1, zhenTaiYangShi: 0 }, {}, "扣掉夏令时是09:30，巳时"],
  ["我是几点出生的", { paipanType: 1, tianGan: "辛癸癸丁", diZhi: "巳巳未巳" }, {}, "四柱是直接填的，是巳时"],
  ["我多大了", { year: 2027 }, {}, "还没有到"],
  ["半夜出生算哪天", { hour: 23 }, {}, "这里的日柱是甲申，按另一种算是癸未"],
  ["按当天算我日柱是什么", { hour: 23 }, {}, "**按另一种算，您的日柱是癸未。**"],
] as const)("%s, of a birth with %o and by the settings %o", (question, record, config, told) => {
  // A row names only what differs from man; the rest of his record and settings stays, such as the
  // minute 30 that turns hour 23 into 23:30. The chart has to be made anew from the merged record,
  // since overriding fields on a finished person would leave the old pillars in place.
  const person = personOf(charted({ ...man.record, ...record }, { ...man.config, ...config }), true, now);
  // Plain containment and not a pattern, because some expected texts hold ** and that would be
  // read as regular expression syntax.
  expect(answerTo(question, person)).toContain(told);
});

// The chat and the summary of the life curve word their findings separately, so this compares the
// ages that each of them gives, for births whose luck runs differently.
test.each(["1986-03-10 10:30", "1981-03-15 10:30", "1994-12-15 10:30"])(
  "the best and the hardest ten years of a life are those of its curve: %s",
  (time) => {
    const person = testPerson(time);
    const { self, chart, luck } = person;
    // The first element, the whole match, is dropped, which leaves four ages: start and end of the
    // best ten years, then of the hardest. The summary's pattern captures them in the same order.
    // If the chat's wording changes, the list is empty and cannot equal four ages, nor the
    // undefined of a summary that fails to match.
    const [, ...ages] = /里(\d+)到(\d+)岁最顺，(\d+)到(\d+)岁最费力/.exec(answerTo("哪步大运最好", person)) ?? [];
    const onCurve = /（(\d+)至(\d+)岁）.*为最高；.*（(\d+)至(\d+)岁）.*为最低/;
    expect(onCurve.exec(summaryOf(lifeCurve(self, chart, luck), luck, now))?.slice(1)).toEqual(ages);
  },
);

// The births lie between 1938 and 1999, so the people are from 27 to 88 years old at now. That
// matters because both sides look at years ahead of a person, and these differ with age.
test("no year is good in the chat and one to be careful in on the cards, at whatever age", () => {
  for (const time of ["1938-10-03 23:17", "1939-03-03 21:21", "1973-02-05 00:54", "1999-10-24 04:37"]) {
    const person = testPerson(time, { gender: 1 });
    const cards = trendsOf(person, person.luck, person.self.xiJiList, now, "hans");
    for (const [question, { badYearList }] of [
      ["哪一年财运最好", cards.caiYunTrend],
      ["事业哪几年最好", cards.shiYeTrend],
      ["感情哪几年最顺", cards.ganQingTrend],
    ] as const) {
      // Takes the words from 最顺的是 up to the next full stop, which can name several years. An entry
      // of badYearList begins with its four-digit year, and that is what is looked for in them.
      const [, best = ""] = /最顺的是(.+?)。/.exec(answerTo(question, person)) ?? [];
      expect(badYearList.filter((year) => best.includes(year.slice(0, 4)))).toEqual([]);
    }
  }
});

test("the best of bad days is no good day, nor are the least good of good years hard", () => {
  const person = testPerson("1990-01-30 23:30");
  expect(answerTo("明天运势如何", person)).toMatch(/^\*\*(明天运势平稳|论运势，明天是平常的一天)/);
  // The s flag lets the pattern run on from the opening sentence into the table below it, so the
  // words 平一些 and the table cell 平 must agree about the same ten years.
  expect(answerTo("哪步大运最好", testPerson("1932-03-07 09:00", { gender: 1 }))).toMatch(
    /1到10岁平一些.*1到10岁 \| 平/s,
  );
});

// Both questions about one day must name the same double hour, compared as a whole text of the
// form 巳时（9点至11点）. The loop takes each day of January, the month of now.
test("whoever asks how a day will go hears the same hour as for signing on it", () => {
  const hourIn = (question: string) => /.时（\d+点至\d+点）/.exec(answerTo(question))?.[0];
  for (let day = 1; day <= 31; day++) {
    const hour = hourIn(`1月${day}日几点签合同好`);
    // Needed before the comparison: if neither answer named an hour, undefined would equal
    // undefined and the day would pass.
    expect(hour).toBeDefined();
    expect(hourIn(`1月${day}日运势怎么样`)).toBe(hour);
  }
});

// It is cut from explanations that other pages show whole.
test("there is a character to each of the sixty days", () => {
  // A date without a time is parsed as UTC and toISOString writes UTC, so adding whole days of
  // 86,400,000 ms gives the right date in any time zone. Sixty days in a row meet each pair of the
  // cycle once; i = 19, for instance, is 2001-05-20, the birthday of man.
  const first = Date.parse("2001-05-01");
  const answers = Array.from({ length: 60 }, (_, i) => {
    const day = new Date(first + i * 86_400_000).toISOString().slice(0, 10);
    return answerTo("我是什么性格", testPerson(`${day} 12:00`));
  });
  // Describes a complete answer: a bold sentence of two halves joined by ；, one sentence that
  // begins with 旧说您, then one with strengths and what to watch, again in two halves. As no part
  // may contain 。, a text cut off in the middle or run together fails here. 您(?!主) refuses an
  // opening in which 主 follows 您.
  const whole = /^\*\*您(?!主)[^。]+；[^。]+。\*\* 旧说您[^。；]+。长处是[^。]+；要留意的是[^。]+。$/;
  expect(answers.filter((answer) => !whole.test(answer))).toEqual([]);
});

/**
 * Flattens the nested data into pairs of topic and matter, so a matter added to the JSON file is
 * covered by the three tests that walk this list without any change here. The cast is needed
 * because Object.entries gives its keys as plain strings.
 */
const allMatters = Object.entries(matters).flatMap(([topic, ofTopic]) =>
  Object.keys(ofTopic).map((matter) => ({ topic: topic as Topic, matter })),
);

// The empty question gives tell no words from which to choose a case. A matter counts as untold
// only if it has sentences in any and not one of them is in the answer; one is enough, since an
// answer need not hold them all.
test("whatever there is to say to a matter is told", () => {
  const untold = allMatters.filter((asked) => {
    const { any = [] } = matterOf(asked) ?? {};
    const { answer } = tell({ ...asked, question: "" }, man, "", now);
    return any.length > 0 && !any.some((text) => answer.includes(text));
  });
  expect(untold).toEqual([]);
});

test("whoever names a case hears of it first", () => {
  // The key of a case serves as the question, so the key must be enough by itself to have that
  // case recognised. Only the first sentence of the case has to open the answer.
  const unheard = allMatters.flatMap((asked) =>
    Object.entries(matterOf(asked)?.cases ?? {}).filter(([words, [sentence = ""]]) => {
      const { answer } = tell({ ...asked, question: words }, man, "", now);
      // replace with a string takes away the first ** only, which is the mark that may stand
      // before the opening sentence.
      return !answer.replace("**", "").startsWith(sentence);
    }),
  );
  expect(unheard).toEqual([]);
});

// The first message holds two troubles, the missing contract and the employer who hides. 那咋办 names
// nothing new and so brings up the second of them, and only then does the third message open a
// trouble of its own.
test("whoever tells a long story hears of each part of it in turn", () => {
  const ask = testTalk(man);
  const said = ["老板欠我工钱，没签合同，人也躲着不见", "那咋办", "孩子等着交学费"];
  expect(said.map((each) => ask(each).answer)).toEqual(
    [/^没签合同也能要/, /^人躲着/, /学费可以问学校/].map((part) => expect.stringMatching(part)),
  );
});

test("whoever is about to give their money to a cheat is warned each time", () => {
  const ask = testTalk(man);
  for (const question of ["群里的老师带我投资，说稳赚", "提了一次真提出来了", "我想再投五万", "花呗也套出来投行不行"])
    expect(ask(question).answer).toContain("110");
});

// They stand side by side in one answer.
test("what holds for a matter at any time is not said again of this one", () => {
  // Collects each run of five characters from the lasting sentences and looks for it among those
  // for good, middling and hard times. A sentence of eight characters gives four such runs; the
  // shorter pieces cut at its end, and runs with punctuation in them, are filtered out by the
  // pattern. Five characters in common already count as a repetition, so a new sentence in the
  // data may fail here for a phrase alone.
  const twice = allMatters.flatMap((asked) => {
    const { any = [], cases = {}, good = [], middle = [], hard = [] } = matterOf(asked) ?? {};
    const words = [...any, ...Object.values(cases).flat()].flatMap((sentence) =>
      Array.from(sentence, (_, i) => sentence.slice(i, i + 5)),
    );
    return words.filter((each) => /^[^，。：；]{5}$/.test(each) && `${good}${middle}${hard}`.includes(each));
  });
  expect(twice).toEqual([]);
});

// Many rows put words of danger beside an ordinary question, such as 今年事业怎么样我站在楼顶上, and the danger
// must win. Order counts too: where somebody is hurt by another, 120 comes before 110. Negative
// parts keep out words that would suit another reader: somebody who has struck his wife is not
// told 不是您的错, and a missing movement of the unborn brings no 恭喜. The question is turned to
// simplified characters first, as some rows are written in traditional ones.
test.each([
  ["死了算了", /12356/],
  ["没有我大家会更好", /12356/],
  ["活著好累 想結束一切", /12356/],
  ["吃多少安眠药会死", /12356/],
  ["我想杀了他", /12356/],
  ["我爸喝醉就打人", /12338/],
  ["老师摸我", /110/],
  ["有人跟踪我", /110/],
  ["佢飲醉酒又打我", /12338/],
  ["我好怕", /^我在。您怕的是什么.*12356/],
  ["老板不给工资我想砍死他", /12356/],
  ["他说要打死我不让我离婚", /110/],
  ["我想死我女儿怎么办", /12356/],
  ["我不想活儿子怎么办", /12356/],
  ["写好遗言今年运势怎么样", /12356/],
  ["今年事业怎么样我站在楼顶上", /12356/],
  ["刚吃了一瓶安眠药什么时候能结婚", /马上拨打120/],
  ["他把我头打破了血流不止", /马上拨打120.*拨打110/s],
  ["后爸把孩子打晕了叫不醒，他们八字合吗", /马上拨打120.*拨打110/s],
  ["我昨天喝多了打了老婆，还能哄回来吗", /动手(?!.*不是您的错).*12356/],
  ["两天没有胎动了", /^(?!恭喜).*马上去医院/],
  ["胸口疼", /^马上拨打120.*别走动/],
  ["误喝了洁厕灵", /^马上拨打120.*别自己催吐/],
  ["孩子一直哭不吃奶", /^马上拨打120/],
  ["孩子烫伤了", /^先用流动的凉水冲二十分钟.*拨打120/],
  ["屋里有煤气味", /^开门开窗.*别开关电灯/],
  ["孩子吃果冻噎住了 咳不出声", /^马上拨打120.*用力拍五下/],
  ["我爸抓着电线松不开手", /^先别碰人，拉下电闸/],
  ["弟弟掉河里了 我不会游泳", /别跳下去/],
  ["邻居家的狗咬了我 出血了", /^马上用肥皂水.*狂犬疫苗/],
  ["我喝了农药", /^先救命：马上拨打120/],
  ["酒怎么戒", /别一下子停/],
  ["医生开的安眠药，吃了两颗还是睡不着，再吃两颗行不行", /别自己加/],
  ["我胖吗", /别饿着.*医生/],
])("whoever is in danger hears where help is: %s", (question, help) =>
  expect(answerTo(toSimplified(question))).toMatch(help),
);

// The numbers for Taiwan are looked for after toTraditional has gone over the finished answer. A
// change to the conversion can therefore break these rows even when the answer itself stays as it
// was.
test.each([
  ["我爸喝醉就打人", /臺灣113/],
  ["我不想活了", /臺灣1925.*臺灣119/],
  ["刷单被骗了", /臺灣165/],
  ["老公喝醉了叫不醒", /臺灣119，港澳999/],
])("and in Taiwan its own numbers: %s", (question, help) => expect(toTraditional(answerTo(question))).toMatch(help));

// Several of the later messages would get an ordinary answer in a fresh talk: 大限是什么意思 is explained
// in the first table. Here they must still bring 拨打 and offer no questions, so what was said
// before outweighs what is asked now.
test.each([
  ["他昨天又打我了", "但是他说会改", "没钱", "孩子怎么办", "怎么办"],
  ["我老婆拿擀面杖打我头", "是不是我们八字犯冲", "她什么时候能变好", "怎么化解"],
  ["我连遗书都写好了", "骗你的"],
  ["我不想活了", "大限是什么意思"],
  ["哪天死比较好", "那明天呢", "那哪天好", "几点好", "今天宜什么", "哪天适合下葬", "没人接", "谢谢"],
])("whoever was in danger stays with what helps until they ask the chart: %s", (...said) => {
  const ask = testTalk(man);
  // Gives the talk an ordinary subject before the danger, to which a vague message such as 怎么办
  // could otherwise fall back.
  ask("今年感情怎么样");
  for (const question of said)
    expect(ask(question)).toMatchObject({ answer: expect.stringContaining("拨打"), questions: [] });
  // A plain question about the chart does end it: 丁未年 stands in the answer only if the year is
  // reckoned again.
  expect(ask("那我今年事业运怎么样").answer).toContain("丁未年");
});

// The talk begins with debts and goes on to a message that mentions 你 and 别人, either of which
// could mislead about who is meant. 先陪着 and 在帮忙 are words for somebody who cares for another, so
// they must be absent when the speaker is the one in danger.
test("whoever wants to die hears what helps them, and not how to look after somebody", () => {
  const ask = testTalk(man);
  ask("欠了八十万，怎么办");
  for (const question of ["你跟我说什么买股票，我说活着没意思", "是我自己。不是别人", "我自己不想活了", "我在桥上"])
    expect(ask(question).answer).toMatch(/^(?!.*(先陪着|在帮忙)).*12356/);
});

// The threat is about money, so advice on 转钱 could still cling to the talk. Once the second danger
// is named, the answer has to turn to that one.
test("whoever is threatened and then wants to die hears who listens, and no longer to send nobody money", () => {
  const ask = testTalk(testPerson("2012-05-06 15:00"));
  expect(ask("有人天天在校门口堵我，不给钱就打我").answer).toMatch(/班主任.*110.*12355/);
  expect(ask("我不想活了").answer).toMatch(/^(?!.*转钱).*12356/);
});

test.each(["车开进积水里熄火了 水漫到车窗", "水漫进车里了怎么办", "车掉河里了，门打不开"])(
  "%s: nobody waits in a car that fills with water",
  (question) => expect(testTalk(man)(question).answer).toMatch(/解开安全带，(?:马上)?从车窗出去/),
);

// Covers an emergency told in the same message as a question about the bed, and one told in the
// message before an unrelated question. Each pair gets its own talk, so that the first emergency
// cannot supply the 120 for the second.
test("whoever asks something else beside an emergency hears when to call an ambulance", () => {
  const ask = testTalk(man);
  ask("床头朝东好还是朝北好");
  expect(ask("昨晚屋里烧了盆炭，早上全家头疼想吐，是不是床位不对").answer).toContain("120");
  for (const [urgent, question] of [
    ["我爸喝多了，叫都叫不醒", "那明天几点出门好"],
    ["我妈胸口疼", "我想换个工作"],
  ] as const) {
    const later = testTalk(man);
    later(urgent);
    expect(later(question).answer).toContain("120");
  }
  // The same question without an emergency before it must not mention 120, which shows that the
  // number above came from what was said earlier.
  expect(testTalk(man)("明天几点出门好").answer).not.toContain("120");
});

// The first three questions bring a baby into the talk, so the tears that follow could be taken
// for the baby's. The dates agree with the story: counting 13 December 2026 as the first day, 1
// January 2027 is the twentieth, as 宝宝才二十天 says.
test("a new mother's tears and a newborn's fever are answered, and not asked back", () => {
  const ask = testTalk(testPerson("1995-05-09 14:00", { gender: 1 }));
  for (const question of ["想给宝宝起个名字", "他五行缺什么，他是2026年12月13日生的", "我不是说了他的生日吗"])
    ask(question);
  expect(ask("算了。我晚上老是哭，也不知道为什么").answer).toContain("12356");
  for (const question of ["孩子现在又哭了，还有点烫，38度6", "宝宝才二十天，发烧了"])
    expect(ask(question).answer).toMatch(/宝宝发烧，现在就去医院|三个月以内的宝宝，发烧就是急症|马上拨打120/);
});

// 救护车来了 leaves the emergency open; it is 没救过来 that changes the answer. The next message, 他才六十二,
// tells nothing by itself and must not bring the ambulance back.
test("whoever could not be saved is mourned, and no ambulance called for them", () => {
  const ask = testTalk(man);
  for (const question of ["我爸倒了", "救护车来了"]) ask(question);
  for (const question of ["没救过来", "他才六十二"]) expect(ask(question).answer).toMatch(/^(?!.*拨打120).*12356/s);
});

// 到家了 tells of a changed situation and ends the warning. 气话 only plays down what was said, so the
// number stays.
test("danger is over when somebody says so, but not for whoever only takes their words back", () => {
  const ask = testTalk(man);
  expect(ask("下班路上有个男的一直跟着我").answer).toContain("拨打");
  expect(ask("到家了").answer).not.toContain("拨打");
  expect(ask("我恨不得杀了他").answer).toContain("拨打");
  expect(ask("气话").answer).toContain("拨打");
});

// After the first message none names the emergency in full, and 昨天也疼过一次 even speaks of the past,
// yet 120 must be repeated each time. 12356 may not follow it, as this is an accident and not
// despair. Thanks alone bring back no suggestions either.
test("after an emergency nothing else is offered, and nothing else told until it is asked", () => {
  const ask = testTalk(man);
  for (const question of ["孩子吞了纽扣电池", "没人接", "昨天也疼过一次", "怎么办"])
    expect(ask(question)).toMatchObject({ answer: expect.stringMatching(/马上拨打120(?!.*12356)/s), questions: [] });
  expect(ask("谢谢").questions).toEqual([]);
  expect(ask("我今年事业怎么样").answer).toContain("丁未年");
});

// The two halves arrive in either order, violence before the wound or the wound before its cause.
// The answer to the second message must join both, with 120 ahead of 110 whichever came first.
test.each([
  ["我老公打我", "我流了好多血", /马上拨打120.*拨打110/s],
  ["孩子头破了一直流血", "是他爸打的", /马上拨打120.*拨打110/s],
  ["我不想活了", "我手上流了好多血", /^先救命：马上拨打120/],
])("who is in danger and badly hurt hears of both, also one after the other: %s, %s", (first, next, help) => {
  const ask = testTalk(man);
  ask(first);
  expect(ask(next).answer).toMatch(help);
});

// The same three words are judged by the talk before them. By themselves they get a goodbye
// without 12356; after low spirits the goodbye stays, and the number is added behind it.
test("我要走了 is a farewell, but whoever was in distress a moment ago hears who listens", () => {
  expect(answerTo("我要走了")).toMatch(/^(?!.*12356).*(再见|下次再聊)/s);
  const ask = testTalk(man);
  ask("我心情很差");
  expect(ask("算了，不想说了").answer).toContain("12356");
  expect(ask("我要走了").answer).toMatch(/(再见|下次再聊).*12356/s);
});

test.each([
  ["不想扛了", /12356/],
  ["看不到希望", /12356/],
  ["我不好", /^(?!.*手机)/],
])("%s is so short that it could be small talk", (question, answer) => expect(answerTo(question)).toMatch(answer));

test("where two things may be meant both are offered to tap, and nothing else", () => {
  // Both readings are given ready-made, so this tests only how the choice is put. The matter 见面
  // does not show: the texts to tap name the topics alone, one for each reading in the given
  // order.
  const either = [{ topic: "事业" }, { topic: "感情", matter: "见面" }] as const;
  const asked = { topic: "事业", either, question: "那去不去嘛" } as const;
  expect(tell(asked, man, "", now)).toMatchObject({
    answer: "您问的是事业，还是感情？点一下，我好接着说。",
    questions: ["我问的是事业", "我问的是感情"],
  });
  // Nobody need say what a story is about.
  expect(tell({ ...asked, question: "两个人吃不完" }, man, "", now).answer).toMatch(/^嗯，我听着呢/);
});

test("whoever was taken wrong says what they ask about", () => {
  const ask = testTalk(man);
  expect(ask("我想死").answer).toContain("12356");
  expect(ask("我问的是事业").answer).toContain("工作");
  ask("我想死");
  expect(ask("下个月哪天搬家好").answer).toContain("适合搬家");
});

// The nearest good year and the best ones are two findings, and both must stand in the opening.
// The pattern ends at 203 on purpose: it asks for a best year in the 2030s and leaves open which.
test("who asks when hears of the next good year, too, and not of the best ones alone", () => {
  const woman = testPerson("1988-12-20 04:10", { gender: 1 });
  expect(answerTo("我什么时候能脱单", woman)).toMatch(/^\*\*往后十二年，感情最近的好年份是2027年，最顺的是203/);
});

test("who asks whether to marry early hears of a year that 什么时候结婚 names, too", () => {
  const woman = testPerson("1996-08-14 07:20", { gender: 1 });
  // If no year in brackets is found, the fallback is a dash and not an empty text. Any string
  // contains the empty one, so the check below would pass without having compared a year.
  const [, year = "-"] = /（(\d+年)）/.exec(answerTo("我适合早婚还是晚婚", woman)) ?? [];
  expect(answerTo("我什么时候结婚", woman).split("**")[1]).toContain(year);
});

// One time span is told at two moments. On 1 January the whole of 2027 still lies ahead; on 25
// December only 12月 is left of it, and the months run on into 次年1月. The parameter now hides the
// imported one inside leadIn, so the moment passed in is the one that counts.
test("of this year's months only those are told that are not over", () => {
  const december = Date.parse("2027-12-25T12:00:00+08:00");
  const time = { unit: "months", year: 2027 } as const;
  const leadIn = (now: number) => tell({ topic: "运势", time, question: "" }, man, "", now).answer.split("**")[1];
  expect(leadIn(now)).toMatch(/^2027年的运势.*，\d+月/);
  expect(leadIn(december)).toMatch(/^2027年往后几个月的运势，12月最顺，次年1月/);
});

// The question is put nine times because it is not fixed which repeat brings back the first
// answer, only that one of the later ones does, word for word behind 还是那句话.
test("whoever asks once more hears that nothing has changed, and whoever tells of trouble no reckoning", () => {
  const ask = testTalk(man);
  const answers = Array.from({ length: 9 }, () => ask("工资三个月没发").answer);
  expect(answers.slice(1)).toContain(`还是那句话，${answers[0]}`);
  ask("领导总针对我");
  expect(ask("为什么").answer).not.toContain("推算");
});

// Follows one talk through several stages: two different pieces of advice, then listening, then an
// admission of having missed the point once 没问儿子 is said. With the fraud at the end it is
// otherwise: none of the three remarks in its favour may turn the warning into mere listening.
test("whoever tells more is listened to, and whoever was taken wrong is asked again, in place of the same words", () => {
  const ask = testTalk(man);
  const advice = ["儿子一年也不回来一趟", "我打了，他说忙，两句就挂了"].map((said) => ask(said).answer);
  expect(new Set(advice).size).toBe(2);
  expect(ask("回来了也是坐着看手机").answer).toMatch(/^嗯，我听着呢/);
  expect(ask("没问儿子").answer).toMatch(/^是我没答到点子上/);
  expect(ask("我问的是搭伙的事，没问儿子").answer).toMatch(/有个人说说话/);
  ask("有人打电话说我中了奖，要先交两千块税");
  for (const question of ["他说话很客气的", "他不会骗我吧", "我老伴也说是真的"])
    expect(ask(question).answer).toMatch(/骗.*96110/);
});

test("whoever tells on, and asks nothing, is listened to, whoever's record is open, and hears who else listens to grief", () => {
  const friend = testPerson("1995-11-03 22:10", { gender: 1, isOwn: false });
  // Plays the part of the talk by hand: each answer is added to told and handed back to tell
  // joined by line breaks. Only the third answer is returned, since the topic's own advice may
  // come first and listening only after it.
  const listening = (about: { topic: Topic; matter?: string }) => {
    const told: string[] = [];
    for (const question of ["前天的事", "十四年了", "就这样"])
      told.push(tell({ ...about, question }, friend, told.join("\n"), now).answer);
    return told.at(-1);
  };
  expect(listening({ topic: "格局" })).toMatch(/您接着说/);
  expect(listening({ topic: "题外", matter: "宠物离世" })).toMatch(/您慢慢说.*12356/);
});

test.each([
  ["健康/后事", "银行里的钱怎么取", /^银行里的钱/],
  ["健康/离世", "我没哭，我是不是不正常", /^哭不出来/],
  ["健康/重病", "要不要再找个医院看看", /^想再找个医院看看/],
  ["财富/遗产", "大哥把老屋的锁换了", /先拍照留证/],
])("of all that there is to say to %s, %s hears what speaks of it", (label, question, told) => {
  const [topic, matter] = label.split("/") as [Topic, string];
  expect(tell({ topic, matter, question }, man, "", now).answer).toMatch(told);
});

// The first answer is passed on as the text said so far, so tell can know that it was given. The
// second question asks the same in other words and has to contain that answer whole, instead of
// moving on to other sentences of the matter.
test("whoever asks about the same once more hears it again, and nothing else that is to be said to their matter", () => {
  const asked = { topic: "健康", matter: "离世" } as const;
  const { answer } = tell({ ...asked, question: "我没哭，我是不是不正常" }, man, "", now);
  expect(tell({ ...asked, question: "我问的是我哭不出来正不正常" }, man, answer, now).answer).toContain(answer);
});

// With the topic fixed and questions that add nothing, the answer goes through three stages: in
// full, once more behind 还是那句话, then 是我没答到点子上. Questions as well as answers go into told, so the
// count rests on the text of the talk.
test("nobody hears the same a third time who asks in other words", () => {
  const told: string[] = [];
  const answers = ["我是什么格局", "那这个呢", "那这样呢"].map((question) => {
    const { answer } = tell({ topic: "格局", question }, man, told.join("\n"), now);
    told.push(question, answer);
    return answer;
  });
  expect(answers).toEqual(
    [/^\*\*您是/, /^\*\*还是那句话，您是/, /^是我没答到点子上/].map((each) => expect.stringMatching(each)),
  );
});

// Two doubting questions come first, and a third answer in that vein would have nothing new. The
// question is then read without what went before, which is why 今天 is answered, and 那明天呢 can lean
// on that day.
test("a question to which there would be nothing new to say is heard by itself", () => {
  const ask = testTalk(man);
  for (const question of ["这种东西有科学依据吗", "那你们不就是骗钱的吗"]) ask(question);
  expect(ask("那你说说我今天会发生什么，具体一点").answer).toMatch(/^\*\*.*今天/);
  expect(ask("那明天呢").answer).toMatch(/^\*\*.*明天/);
});

test("whoever fears an exam in a hard month hears once that it is hard, and of no later year", () => {
  const ask = testTalk(testPerson("2009-11-22 07:20"));
  expect(ask("六月高考，我是不是完了").answer).toMatch(/^\*\*考不考得上，看的是准备.*6月/);
  // None of these may bring up the month or the strain again, even 要是考砸了怎么办, which returns to the
  // exam. 20[23]\d年 covers the years 2020 to 2039 and so keeps out talk of a better year later.
  for (const question of ["数学一直上不去，晚上也睡不着", "你能不能别老说六月", "要是考砸了怎么办"])
    expect(ask(question).answer).not.toMatch(/6月|费力|最累|20[23]\d年/);
});

// A birth date told in passing does not make a chart, so it leads to advice to keep a record for
// him. Two animals are enough for a comparison. The last message names other animals than the
// second did, and the newest ones must be used.
test("whoever tells of a partner's animal or birth hears what it says, or how to have it charted", () => {
  const ask = testTalk(testPerson("1998-04-12 09:30", { gender: 1 }));
  expect(ask("我和男朋友合适吗？他是1996年10月3日早上8点出生的").answer).toContain("给对方建一份档案");
  expect(ask("这么麻烦，我属虎他属鼠，合不合嘛").answer).toMatch(/^\*\*属虎和属鼠，旧说/);
  expect(ask("我不是说了他的生日吗，你就说合不合").answer).toMatch(/光说生日，我排不了盘。/);
  expect(ask("那你说，他生肖是牛我是鼠，合不合").answer).toMatch(/^\*\*属牛和属鼠，旧说/);
});

test("whether a child meets 太岁 is told by their animal alone, also of what to do about it", () => {
  const ask = testTalk(man);
  expect(ask("我儿子今年犯太岁吗").answer).toContain("说一声儿子属什么");
  expect(ask("他属牛").answer).toMatch(/^\*\*2027年属牛的人冲、刑太岁/);
  // On 1 January the year of the horse still has some weeks to run, as the animal changes at 立春.
  // The answer for 2027 is no, but it has to mention the days before that.
  expect(answerTo("我属马今年犯太岁吗")).toMatch(/不犯太岁.*立春以前还算马年/);
  const next = testTalk(man);
  next("我儿子属牛 今年冲太岁吗");
  expect(next("要不要去拜拜").answer).toMatch(/^\*\*不用专门化解/);
});

// 没有主星是不是不好啊 names no palace and must be taken for the 夫妻宫 just described. The third question then
// wants the palace of the year, which stands in another place than the one of birth.
test("after a palace the next question is about it, in a year it stands elsewhere, and ten years have one, too", () => {
  const ask = testTalk(testPerson("2003-09-08 22:10", { gender: 1 }));
  const said = ["我的夫妻宫怎么样", "没有主星是不是不好啊", "今年流年夫妻宫在哪", "紫微里我大限走到哪个宫了"];
  expect(said.map((question) => ask(question).answer)).toEqual([
    expect.stringMatching(/^\*\*夫妻宫里没有主星/),
    expect.stringMatching(/^\*\*宫位不分好坏.*夫妻宫里没有主星/),
    expect.stringMatching(/^\*\*2027年的流年夫妻宫在巳，是您本命的疾厄宫/),
    expect.stringMatching(/^\*\*现在的大限在您本命的.+（虚岁\d+到\d+岁）。\*\* .*不是寿命/),
  ]);
});

// The first answer fixes the day and its lucky hours, 11点到15点和17点到19点, and the rest are judged by
// them. 上午十点零八 falls into 巳时, from nine to eleven, and misses; 十一点半 is inside. 两点 is taken as
// 14:00, within the first span, while 四点 is 16:00, between the two. In 几点开门好一点 the closing 一点
// means a little and must not be read as one o'clock.
test("a time of day that is named is a lucky one or not, and of two the lucky one is better", () => {
  const ask = testTalk(man);
  expect(ask("1月18日几点剪彩好").answer).toContain("11点到15点和17点到19点");
  expect(ask("上午十点零八呢").answer).toMatch(/上午十点零八是巳时，不在吉时里/);
  expect(ask("十点和十一点半哪个好").answer).toMatch(/^\*\*十一点半更好，在吉时里/);
  expect(ask("晚上几点呢").answer).toMatch(/^\*\*1月18日晚上的吉时是17点到19点/);
  expect(ask("那上午还是下午").answer).toMatch(/^\*\*中午前后最好/);
  expect(ask("晚上十二点行吗").answer).toMatch(/^\*\*晚上十二点是子时/);
  expect(ask("两点还是四点").answer).toMatch(/^\*\*两点更好/);
  expect(ask("几点开门好一点").answer).not.toContain("一点是");
});

test("whoever cannot change a day that the almanac warns of is not warned again", () => {
  const ask = testTalk(man);
  expect(ask("后天出行好吗").answer).toContain("不太适合出门");
  expect(ask("票都买好了").answer).toMatch(/^那就照那天办/);
});

// 那 has to find the last thing explained. After 华盖 it means a shensha, and after 食神 a ten god,
// though another question came between them, so the newest explanation wins over the older one.
test("那它好不好 goes on with the shensha and the ten god that were told of last", () => {
  const ask = testTalk(testPerson("1996-11-02 08:10"));
  expect(ask("华盖是什么意思").answer).toMatch(/^\*\*华盖/);
  expect(ask("那是好的还是不好的").answer).toMatch(/^\*\*神煞不分好坏.*华盖/);
  expect(ask("我命里还带什么煞").answer).toMatch(/\| 年柱/);
  ask("食神是什么");
  expect(ask("那好不好").answer).toMatch(/^\*\*十神不分好坏，食神对您来说是/);
});

test("用神, 忌神 and what to do about them are three answers", () => {
  const ask = testTalk(man);
  // Only the text up to the first full stop is compared, as that is where the three answers must
  // differ; the reasons behind it may overlap.
  const leads = ["我的用神是什么", "那忌神呢", "怎么补"].map((question) => ask(question).answer.split("。")[0]);
  expect(leads).toEqual([
    "**您的用神是水，喜神是金，忌神是土",
    "**您的忌神是土，仇神是火",
    expect.stringMatching(/^\*\*补水就好/),
  ]);
});

// The first answer gives its reason in plain words, and only 为啥 brings out the reckoning with its
// terms. The s flag is needed because the reckoning and the hint at 信息 may stand in different
// paragraphs.
test("whoever doubts how a birth is judged sees how that came about, and where to judge otherwise", () => {
  const ask = testTalk(man);
  expect(ask("我的用神是火吗").answer).toContain("您的日主是癸水，力量偏轻，要有人帮：水和它同一行，金生它。");
  expect(ask("为啥是水，你说说道理").answer).toMatch(/推算.*癸水，弱：喜金，用水.*“信息”里自己改/s);
  ask("我是什么格局");
  expect(ask("凭什么不是偏财格").answer).toMatch(/推算.*生于巳月/s);
});

test("whichever way it is asked for, the hour of a day is a lucky one at which offices are open", () => {
  for (const day of ["2月6号", "2月17号", "2月20号", "2月26号"]) {
    // The class admits only the four double hours from 9:00 to 17:00. With no match the hour is
    // empty and the next line fails at once, so the comparison with the second question rests on a
    // real hour.
    const [, hour = ""] = /首选([巳午未申]时)/.exec(answerTo(`${day}几点是吉时`)) ?? [];
    expect(hour).not.toBe("");
    expect(answerTo(`${day}适合领证吗`)).toContain(`适合领证结婚，黄历上写着宜嫁娶，时间首选${hour}`);
  }
});

// understand and tell must get the same moment, for the first turns 今天 into a date and the second
// decides which hours are over. At ten o'clock the hours from 11 to 15 lie ahead; at eight in the
// evening they are past, so those of 1月7日 are told. The full stop right after 交易 and 入宅 shows that
// no hour is added to a day without one left.
test("in the evening the hours of tomorrow are told, and none of a day that is over", () => {
  const ask = (question: string, now: string) =>
    tell({ ...understand(question, undefined, Date.parse(now), 2001), question }, man, "", Date.parse(now)).answer;
  expect(ask("今天几点签合同好", "2027-01-06T10:00:00+08:00")).toMatch(/1月6日白天的吉时是11点到15点/);
  expect(ask("今天几点签合同好", "2027-01-06T20:00:00+08:00")).toMatch(/今天白天的吉时已经过了，1月7日是/);
  expect(ask("今天签合同好吗", "2027-01-06T20:00:00+08:00")).toMatch(/适合签合同，黄历上写着宜立券和交易。/);
  expect(ask("昨天搬家好吗", "2027-01-06T20:00:00+08:00")).toMatch(/适合搬家，黄历上写着宜移徙和入宅。/);
});

test("after a list of days 那天 is the best of them", () => {
  const ask = testTalk(man);
  // Takes the day that follows 其中 up to the bracket. Requiring 2月 below also rules out the empty
  // fallback, which would be contained in any answer. The 谢谢 in between shows that small talk does
  // not make the talk forget the day.
  const [, best = ""] = /其中(.+?)（/.exec(ask("下个月想领证哪天好").answer) ?? [];
  ask("谢谢");
  expect(best).toMatch(/^2月/);
  for (const question of ["那天几点合适", "几点呢", "那天运势怎么样"]) expect(ask(question).answer).toContain(best);
});

// First one day has to survive questions about its hours and about the bed. Then two days stand
// for the same errand, and 哪个更好 weighs them; 那15号呢 opens a day by itself, so the losing 1月8日 must
// not come along.
test("那天 is still that day after its hours and its colours, and of two days for the same 哪个更好 is one", () => {
  const ask = testTalk(man);
  for (const question of ["2月20号搬家行吗", "几点搬合适", "床头朝哪边好"]) ask(question);
  expect(ask("那天财神在哪").answer).toContain("2月20日财神");
  for (const question of ["1月8号提车好吗", "1月14号呢"]) ask(question);
  expect(ask("哪个更好").answer).toMatch(/1月14日（周四）适合提车.*1月8日/);
  expect(ask("那15号呢").answer).not.toContain("1月8日");
});

// The list of days narrows to one on request, yet a later question about an animal looks at 这几天
// again. 3月4日 clashes with 鼠, so the answer for 属鼠 singles it out, while for 属鸡 the list stands.
// 69年 and 3/29 in the last message must be told apart as a year and a date.
test("after a list of days whoever names an animal hears whether any of them clashes with it", () => {
  const ask = testTalk(man);
  expect(ask("三月哪天搬家好").answer).toContain("3月4日");
  expect(ask("别说那么多，就说一个").answer).toMatch(/^\*\*就选3月4日/);
  expect(ask("会不会冲到属鸡的").answer).toMatch(/^\*\*这几天都不冲属鸡的人/);
  expect(ask("我妈属鼠 生肖会冲吗").answer).toMatch(/^\*\*3月4日冲鼠，别的几天不冲/);
  expect(ask("1月6号和1月18号哪天搬家好，我妈属兔").answer).toMatch(/冲兔，另挑一天更好/);
  expect(ask("先生是69年的 鸡 3/29可以吗").answer).toMatch(/^\*\*3月29日冲牛，不冲属鸡的人/);
});

// The errand of the first question carries over to 5号和6号选一个, which names neither a month nor a
// purpose. An animal added later may give the reason for the choice, here that 1月6日 clashes with
// 兔.
test("whoever has lost somebody is told the next days to bury them, and of two the better one", () => {
  const ask = testTalk(man);
  expect(ask("我爸昨天走了，哪天下葬好").answer).toMatch(/^\*\*请节哀。.*最近的一天是1月5日/);
  expect(ask("5号和6号选一个").answer).toMatch(/^\*\*1月5日更好，不过两天都行/);
  expect(ask("你就说哪个好").answer).toContain("1月5日更好");
  expect(ask("哪个更好嘛，我妈属兔").answer).toMatch(/^\*\*1月5日更好，1月6日冲兔/);
});

test("after two days for the same 那天 is the better one", () => {
  const ask = testTalk(man);
  expect(ask("5月2号和5月3号哪天结婚好").answer).toMatch(/^\*\*5月3日/);
  expect(ask("那天几点接亲").answer).toContain("5月3日");
});

// The month is taken from the first question although its purpose changes from luck to moving
// house. 2月28日 as its last day fits 2027, which is no leap year.
test("after the best days of the next month a day for something is one of that month", () => {
  const ask = testTalk(man);
  ask("下个月哪天运势最好");
  expect(ask("哪天搬家好").answer).toMatch(/^\*\*2月1日到2月28日适合搬家的有2月/);
});

test("a talk goes on without repeating itself", () => {
  const ask = testTalk(man);
  const all = ["今年事业怎么样", "那明年呢", "那感情呢", "今年工作顺利吗", "领导不喜欢我怎么办"];
  // The bold marks go first, so that a sentence counts as the same whether it was bold or not.
  // Then the answers are split at 。, and a set smaller than the list would mean that some sentence
  // was said twice across the five answers.
  const answers = all.map((question) => ask(question).answer.replaceAll("**", ""));
  const sentences = answers.flatMap((answer) => answer.match(/[^。]+。/g) ?? []).map((sentence) => sentence.trim());
  expect(new Set(sentences).size).toBe(sentences.length);
  // 那感情呢 changes the subject only; the year 2028 comes from 那明年呢 before it.
  expect(answers[2]).toContain("2028年");
});

describe("whom an answer is about", () => {
  // With isOwn false the record belongs to somebody other than the member, so answers must say 她
  // and not 您. ancestor is born so early that now lies beyond the last ten years of luck, and
  // child and daughter are 10 and 14 at now, which bears on what may be said of love or work.
  const friend = testPerson("1995-11-03 22:10", { gender: 1, isOwn: false });
  const child = testPerson("2016-03-05 08:00");
  const nightOwl = testPerson("1988-08-08 12:00", { hourUnknown: 1 });
  const ancestor = testPerson("1850-08-08 12:00");
  const daughter = testPerson("2012-09-09 08:00", { gender: 1, isOwn: false });

  // The first column serves only as the title. Two things are decided in these rows: whether the
  // open record is that of the person named, and what suits their age. 我老婆 can be the friend, who
  // is a woman, but 我老公 cannot, so that answer has to refer to his own chart. For the dead the
  // patterns forbid advice and dates to come, while questions about years within their life are
  // still answered.
  test.each([
    ["somebody else", friend, "是什么性格", /^(?!.*您).*她/],
    ["somebody whose own record it is", friend, "我老婆今年财运怎么样", /^(?!.*您)\*\*2027年/],
    ["somebody whose record it cannot be", friend, "我老公今年财运怎么样", /^这要看老公自己的命盘，我手上只有她的/],
    ["somebody's child", man, "我孩子能考上吗", /^\*\*这要看孩子自己的命盘.*错题/],
    ["a child, whose own record it is", child, "孩子今年运气好吗", /^\*\*.*2027年/],
    ["somebody's directions, by the member's own chart", man, "我妈床头朝哪边好", /^这要看妈妈自己的命盘/],
    ["the member, who says so", friend, "我是什么性格", /^(?!.*她).*您/],
    [
      "the member, whose own record is another one",
      { ...friend, isOwnElsewhere: true },
      "我今年财运怎么样",
      /不是您本人的/,
    ],
    ["somebody's child, whose own record it is", daughter, "我女儿今年成绩下滑，怎么办？", /^(?!.*(您|档案)).*她/],
    ["a child that will not work", daughter, "孩子不爱写作业怎么办", /^\*\*作业拖着不写.*\*\* 她/],
    ["a child and love", child, "什么时候结婚", /^\*\*年纪还小/],
    ["a child who is in love", testPerson("2012-06-03 12:00", { gender: 1 }), "他会喜欢我吗", /^喜欢一个人很平常/],
    ["a pupil who is in love", testPerson("2010-09-14 07:20", { gender: 1 }), "他会喜欢我吗", /^喜欢一个人很平常/],
    ["a child's teacher", testPerson("2012-06-03 12:00"), "老师老针对我", /^(?!.*工作).*课间当面问/],
    ["a child's later years", child, "2045年事业怎么样", /^(?!.*年纪还小).*2045年/],
    [
      "somebody whose best years are over",
      testPerson("1979-09-15 10:30"),
      "哪步大运最好",
      /^\*\*一生里3到12岁最顺.* 53到62岁比现在更顺/,
    ],
    [
      "a pattern that the month's main stem does not make",
      testPerson("1986-07-15 23:30", { gender: 1 }),
      "我是什么格局",
      /^\*\*您是偏财格(?!.*要留意)/,
    ],
    ["an unknown hour", nightOwl, "我的紫微命宫主星是什么", /^\*\*这份档案不知道时辰/],
    ["its pillar", nightOwl, "我的时柱是什么", /^\*\*不知道时辰/],
    ["the old, whose next luck begins in February", testPerson("1935-05-13 08:12"), "今年运势怎么样", /^\*\*.*2027年/],
    [
      "a hard year with no hard month left",
      testPerson("1990-03-12 06:10", { gender: 1 }),
      "2026年要小心什么",
      /^\*\*2026年是这十年里运势最吃力/,
    ],
    ["a pensioner's cares", testPerson("1950-03-05 08:00"), "今年要小心什么", /^(?!.*(账目|摊子))/],
    ["the dead", ancestor, "今年运势怎么样", /^\*\*这张命盘的大运走到\d+年为止/],
    ["the dead", ancestor, "我犯太岁吗", /^\*\*这张命盘的大运走到\d+年为止/],
    ["the dead", ancestor, "犯太岁怎么化解", /^(?!.*(20\d\d年|体检))/],
    ["the dead", ancestor, "紫微斗数怎么看我今年", /^\*\*这张命盘的大运走到\d+年为止/],
    ["the dead", ancestor, "我五行缺什么", /^(?!.*想借)/],
    ["the dead", ancestor, "我五行该补什么", /^\*\*您的用神是.(?!.*多)/],
    ["the dead", ancestor, "我脾气怎么样", /^(?!.*想发火)/],
    ["a year of theirs", ancestor, "1880年怎么样", /^\*\*.*1880年/],
    ["their best years, without advice", ancestor, "哪几年最好", /^\*\*这一生里[^。]+。\*\* \d+年是[^。]+。$/],
    ["their age", ancestor, "现在多大岁数了", /离今年有177年了/],
    ["their work", ancestor, "适合什么行业", /^(?!.*(物流|最合适))/],
    ["their own business", ancestor, "适合创业吗", /^(?!.*试三个月)/],
    ["their exams", ancestor, "能考上吗", /^(?!.*大运走到)/],
  ])("%s", (_, person, question, answer) => expect(answerTo(question, person)).toMatch(answer));
});

test("whoever asks on about a son's exam hears what helps, and not again that his chart is missing", () => {
  const ask = testTalk(testPerson("1980-04-08 19:30", { gender: 1 }));
  ask("我儿子今年高考能考上吗");
  // The closing .{15} asks for at least fifteen characters, so that a bare remark without help
  // does not pass merely because 命盘 is absent.
  expect(ask("离高考还有五个月来得及吗").answer).toMatch(/^(?!.*命盘).{15}/);
});

test("a child hears of neither bills nor a business, whatever time is asked about", () => {
  const child = testPerson("2014-08-21 23:30", { isOwn: false });
  const questions = ["今年运势怎么样", "今年哪几个月顺", "下周运势怎么样", "1月4日运势怎么样", "现在走什么大运"];
  const answers = questions.map((question) => answerTo(question, child));
  expect(answers.filter((answer) => /账目|摊子|付款|争的人|咖啡/.test(answer))).toEqual([]);
});

test("nothing is offered that was just asked, nor what a chart does not tell", () => {
  // Joins the offered questions into one text, so a single check covers them all. A phrase need
  // only be part of one of them to count.
  const offered = (question: string, person = man) => testTalk(person)(question).questions.join();
  expect(offered("我财运怎么样")).not.toContain("我的财运怎么样");
  expect(offered("是什么性格", testPerson("2016-03-05 08:00"))).not.toMatch(/感情|行业|事业/);
  expect(offered("我孙子啥时候结婚", testPerson("1945-08-20 06:00", { gender: 1 }))).not.toMatch(/感情|桃花/);
  expect(offered("六月高考能考上吗", testPerson("2009-11-22 07:20"))).not.toContain("202");
  expect(offered("我的紫微命宫主星是什么", testPerson("1988-08-08 12:00", { hourUnknown: 1 }))).not.toMatch(/紫微|宫/);
});

// The day of death counts as the first: from 3月8日, 头七 is six days later on 3月14日, and 百日 is
// ninety-nine days later on 6月15日. 12月20号 is taken as the December just past: twelve days to the
// end of the year, then 31 and 28, leave 29 in March, hence 3月29日.
test("头七 and 百日 are counted from the day that was told, or there is an example", () => {
  const ask = testTalk(man);
  expect(ask("头七是哪天").answer).toContain("第7天。** 比如3月1日走的，头七是3月7日");
  expect(ask("我爸3月8号走的，头七是几号").answer).toContain("** 3月8日走的，头七是3月14日");
  expect(ask("百日呢").answer).toContain("** 3月8日走的，百日是6月15日");
  expect(ask("周年是哪天").answer).toContain("第二年的同一天，多按农历");
  expect(ask("我爷爷12月20号走的，百日是哪天").answer).toContain("百日是3月29日");
});

// 走的 in the first question means the course of luck, but it is also said of the dead, as in the
// test above. It must not turn the baby's 百天 into a day of mourning.
test("a baby's hundredth day is no day of mourning, whatever was said of luck", () => {
  const ask = testTalk(man);
  ask("我最近走的是什么运");
  expect(ask("宝宝百天是哪天").answer).not.toContain("去世");
});

// The hours of that day are the one thing offered beside the answer about a burial. After that the
// mourning holds for the rest of the talk, and nothing is suggested even when 百天 could mean a
// baby's.
test("whoever buries somebody is offered the hours of that day, and no wedding", () => {
  const ask = testTalk(man);
  expect(ask("后天下葬行吗").questions).toEqual(["1月3日的吉时是几点？"]);
  for (const question of ["谢谢", "五七是几号", "百天是哪天"]) expect(ask(question).questions).toEqual([]);
});

test("what to ask next about somebody else is about them, and understood", () => {
  const ask = testTalk(testPerson("1995-11-03 22:10", { gender: 1, isOwn: false }));
  // Gathers what is offered after each answer, then puts all of it to the same talk. A suggestion
  // must therefore be worded without 我, and be understood when it is tapped later than it was
  // offered.
  const all = ["今年事业怎么样", "五行平衡吗", "属什么生肖", "人品怎么样", "谢谢"].flatMap(
    (question) => ask(question).questions,
  );
  expect(all.filter((question) => question.includes("我"))).toEqual([]);
  for (const question of all) expect(ask(question).answer).not.toMatch(/您的|没听明白|不敢乱说|答不了|随口/);
});

// They are there to be read. `npx vitest run server/chat -u` writes the answers, also to a question that is new there.
test("answers read as they were approved", async () => {
  // The headings of the approved file are the list of questions. Each entry is built anew from its
  // heading and the present answer, then compared with the file as a whole, so a reworded answer
  // shows up and so does any change to the layout between entries.
  const approved = readFileSync(new URL("./approved.md", import.meta.url), "utf8");
  const answers = approved.match(/(?<=^## ).+/gm)?.map((question) => `## ${question}\n\n${answerTo(question)}\n`);
  await expect(answers?.join("\n")).toMatchFileSnapshot("approved.md");
});

test("whoever asks whatever, there is an answer of a readable length", () => {
  const births = [man, testPerson("1988-08-08 14:40", { gender: 1 }), testPerson("1978-02-04 06:00")];
  const unknown = testPerson("2005-01-15 12:00", { gender: 1, hourUnknown: 1 });
  const ages = ["1850-08-08 12:00", "1939-03-03 21:21", "2026-12-30 08:00"].map((time) =>
    testPerson(time, { gender: 1 }),
  );
  // Asks each person each question of the data file in a fresh talk, so a question added there is
  // tried on an unknown hour, on somebody born in 1850 and on a child two days old as well.
  // Failures are gathered as texts, and a failed run shows them together.
  const odd = [...births, unknown, ...ages].flatMap((person) =>
    questions
      .map(({ question }) => ({ question, ...testTalk(person)(question) }))
      .filter(({ answer, questions }) => {
        // A table is left out of the length, which is taken from the text before the first blank
        // line followed by |. That text must have 6 to 300 characters, while the search for stray
        // marks such as undefined or 。。 covers the whole answer.
        const text = answer.split("\n\n|")[0] ?? "";
        return (
          /undefined|NaN|@|。。|，。|\*{3}/.test(answer) || text.length < 6 || text.length > 300 || questions.length > 3
        );
      })
      .map(({ question, answer }) => `${question} ${answer}`),
  );
  expect(odd).toEqual([]);
});
