import { ageIn, minuteAt, runningYear, timeOfMinute } from "#engines/bazi/index.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { birthFacts } from "../../bazi/birthFacts.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { bold, type Found, type Talk } from "../Talk.ts";
import { hiddenStems, relations } from "./relations.ts";

const WEEKDAYS = "日一二三四五六";

/** What the calendars say of a birth. */
export function birth(talk: Talk): Found {
  const { person, question, now } = talk;
  const { record, chart, config, known } = person;
  const facts = birthFacts(record, chart, config, "hans");
  const [year, , day] = chart.pillars;
  const stem = day.getHeavenStem();
  const pillars = known.join(" ");
  const { clock } = chart;
  const solar = `${clock.year}年${clock.month}月${clock.day}日`;
  const isUnknown = record.hourUnknown === 1;
  const found = (lead: string, rest: string): Found => ({
    answer: `${bold(lead)} ${rest}`,
    steps: [`公历${solar}。`, `四柱${pillars}。`],
    facts: [`四柱：${pillars}`, `生肖${facts.shengxiao}，${facts.xingZuo}，纳音${year.getSound()}`],
  });
  const [image = ""] = paragraphsOf("hans", "mingZhuWuXing", stem.getName()) ?? [];

  const stems = question.match(/[甲乙丙丁戊己庚辛壬癸](?=[金木水火土])/g) ?? [];
  const [named, other] = stems;
  const self = `日主就是出生那天的天干，代表自己；您的是${stem}${stem.getElement()}。`;
  if (named && other) {
    const isPair = phrases.stemPairs.split(" ").some((pair) => pair.includes(named) && pair.includes(other));
    return found(
      `${named}和${other}${isPair ? "相合，旧说彼此投缘" : "不在五合里，谈不上合也谈不上冲"}。`,
      `天干五合是${phrases.stemPairs.replaceAll(" ", "、")}。两个人处不处得来，不在这两个字里。`,
    );
  }
  if (/藏干|中藏|里藏/.test(question)) return hiddenStems(talk);
  const related = relations(talk);
  if (related) return related;
  if (named && /我是/.test(question))
    return found(
      named === stem.getName() ? `是的，您是${stem}${stem.getElement()}。` : `不是，您是${stem}${stem.getElement()}。`,
      image,
    );
  if (named && named !== stem.getName()) return found(paragraphsOf("hans", "mingZhuWuXing", named)?.[0] ?? "", self);
  if (/代表|意思/.test(question) && /日主|日元|日柱/.test(question))
    return found(`日主就是出生那天的天干，代表您自己；您的是${stem}${stem.getElement()}。`, image);
  if (/星期几/.test(question))
    return found(
      `您出生那天是星期${WEEKDAYS.charAt((dayOf(clock) + 1) % 7)}。`,
      `公历是${clock.year}年${clock.month}月${clock.day}日，农历${facts.yinli}。`,
    );
  if (/半夜|夜里|子时/.test(question))
    return found(
      config.ziShiWeiMing === 1
        ? "晚上十一点以后出生的，这里算第二天。"
        : "这里过了零点才算第二天，十一点到零点仍算当天。",
      "两种算法古来都有人用，您可以在设置里改“子时”的规则。生在这一个小时里的人，两张盘都看看，哪张更像自己就用哪张。",
    );
  if (/时辰.{0,2}[对准]|真太阳时|(?:不知道|不记得|忘了|没有)时辰|时辰(?:不|忘)/.test(question))
    return isUnknown
      ? found("这份档案还没有时辰。", "问问长辈，或翻一翻出生证明。知道大概是早上还是晚上，也能缩小到三四个时辰。")
      : found(
          `现在用的是${pillars.split(" ")[3]?.charAt(1)}时，按${record.zhenTaiYangShi === 1 ? "出生地的真太阳时" : "当时的钟表时间"}算。`,
          `当地的真太阳时是${facts.ztime}。时辰两小时一换，离换时辰只差一刻钟以内的，最好再核对一次出生证明。`,
        );
  if (/几点/.test(question))
    return isUnknown
      ? found("这份档案没有记下时辰。", "知道以后在档案里补上，时柱和紫微命盘就都有了。")
      : found(
          `档案里记的是${twoDigits(clock.hour)}:${twoDigits(clock.minute)}。`,
          `是${known[3]?.getEarthBranch()}时。记得不准的话，可以在档案里改。`,
        );
  if (/几岁|多大|年龄|虚岁|周岁/.test(question)) {
    const birthday = `生日在${clock.month}月${clock.day}日`;
    const { year, month, day } = timeOfMinute(minuteAt(now));
    const hadBirthday = month > clock.month || (month === clock.month && day >= clock.day);
    const age = year - clock.year - (hadBirthday ? 0 : 1);
    return found(
      `现在满${age}周岁，虚岁${ageIn(runningYear(now), chart)}岁。`,
      `${birthday}，虚岁从出生就算一岁，每过一个立春加一岁。`,
    );
  }
  if (/农历|阴历/.test(question))
    return found(
      `您的农历生日是${facts.yinli.replace(/^.*年/, "").replace(/ .*$/, "")}。`,
      `完整地说，是${facts.yinli}；公历是${solar}。`,
    );
  if (/阳历|公历|哪天生/.test(question))
    return found(`您的公历生日是${clock.month}月${clock.day}日。`, `出生在${clock.year}年，农历是${facts.yinli}。`);
  if (/星座/.test(question))
    return found(
      `您是${facts.xingZuo}。`,
      `按公历${clock.month}月${clock.day}日算。古人另有一套二十八宿，您那天是${facts.xingXiu}。`,
    );
  if (/星宿/.test(question))
    return found(
      `您出生那天是${facts.xingXiu}。`,
      `二十八宿一天一换，是古人的星空日历。换成西方的说法，您是${facts.xingZuo}。`,
    );
  if (/生肖|属什么|属相/.test(question))
    return found(
      `您属${facts.shengxiao}。`,
      `这里的生肖从立春换起，您生在${year}年。${clock.month <= 2 ? "生日离立春和春节都近，家里按农历过年算的话，可能会差一个生肖。" : ""}`,
    );
  if (/纳音|什么命/.test(question))
    return found(
      `您是${year.getSound()}命。`,
      `这是出生年${year}的纳音，六十年里两年一换，同龄人大多一样。要说自己的，看日主更准：您是${stem}${stem.getElement()}。`,
    );
  if (/([年月日时])柱/.test(question)) {
    const place = "年月日时".indexOf(/([年月日时])柱/.exec(question)?.[1] ?? "日");
    const pillar = known[place];
    const about = ["家里的长辈和小时候", "父母、同辈和打拼的年纪", "自己和身边的伴侣", "孩子、晚辈和后来的日子"][place];
    return pillar
      ? found(
          `您的${"年月日时".charAt(place)}柱是${pillar}。`,
          `${pillar.getHeavenStem()}是天干，${pillar.getEarthBranch()}是地支，纳音${pillar.getSound()}。这一柱旧说看的是${about}。`,
        )
      : found("不知道时辰，时柱就空着。", "在档案里补上出生时间，它就会出现。");
  }
  return found(
    `您的八字是${pillars}。`,
    `您属${facts.shengxiao}，日主是${stem}${stem.getElement()}。${image}${isUnknown ? "时辰不详，时柱空着。" : ""}`,
  );
}
