import { chartedYear, lifeGua } from "#engines/bazi/index.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { dayAt } from "../moments.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";
import { date } from "./days.ts";

const SIDES = /[东西南北]+/;

/** Where the helpful gods of a day stand, or the good directions of a life. */
export function directions({ person, question, time, now }: Talk): Found {
  const asked = time?.unit === "day" ? time.day : /[财喜福]神/.test(question) ? dayAt(now) : undefined;
  if (asked !== undefined) {
    const [year, month, day] = fromDayNumber(asked);
    const { directionCells } = buildSnapshot({ year, month, day, hour: 12, minute: 0, second: 0 });
    const sideOf = (god: string) => directionCells.find(({ label }) => label === god)?.lines[0] ?? "";
    const named = ["财神", "喜神", "福神"].find((god) => question.includes(god)) ?? "财神";
    const others = ["财神", "喜神", "福神"].filter((god) => god !== named);
    return {
      answer: `${bold(`${date(asked)}${named}在${sideOf(named)}。`)} ${others.map((god) => `${god}在${sideOf(god)}`).join("，")}。出门谈事时顺路往那边走走，图个好心情；谈成谈不成，看的还是准备。`,
      steps: [`${SixtyCycle.ofDay(asked)}日，方位由日干定。`],
      facts: directionCells.map(({ label, lines }) => `${label}在${lines[0]}`),
    };
  }
  const { gua, group, directions } = lifeGua(chartedYear(person.chart), person.gender);
  const sideOf = (name: string) => directions.find((each) => each.name === name)?.direction.replace("方", "") ?? "";
  const good = directions.map(({ direction }) => direction.replace("方", ""));
  const steps = [`按出生年和性别，命卦是${gua}，属${group}。`];
  const facts = [`命卦${gua}，${group}，${directions.map(({ name, direction }) => `${name}${direction}`).join("，")}`];
  const place = /床|卧室|睡/.test(question)
    ? "床头"
    : /桌|办公|书房|文昌位/.test(question)
      ? "书桌"
      : /门/.test(question)
        ? "大门"
        : /客厅|阳台/.test(question)
          ? "客厅"
          : "";
  const wanted = place === "床头" ? ["天医", "延年"] : place === "书桌" ? ["生气", "伏位"] : ["生气", "延年"];
  const named = SIDES.exec(question.replace(/东四命|西四命/, ""))?.[0];
  const best = listed(wanted.map(sideOf));
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps,
    facts,
  });
  if (/命卦|四命|八宅/.test(question))
    return found(
      `您的命卦是${gua}，属${group}。`,
      `旧说住处和座位可以优先取${listed(good)}这几面。`,
      "它只看出生年和性别，同岁的人大多一样，当作摆家具时的一个理由就好。",
    );
  if (place && named) {
    const isGood = good.includes(named);
    return found(
      isGood ? `${named}边可以，正是您的吉方。` : `${named}边不算您的吉方，住着舒服就不用动。`,
      `按旧说，您的${place}更合${best}。`,
      "采光、通风、安静，比方位要紧；房子改不了，动动床和桌子也够了。",
    );
  }
  if (place)
    return found(
      `${place}朝${best}最合您。`,
      `您是${group}，${listed(good)}都算吉方。`,
      place === "床头" ? "床头靠实墙、避开门和窗口的风，睡得更踏实。" : "背后有墙、光从侧面来，坐得住才是好位置。",
    );
  if (/风水/.test(question))
    return found(
      "窗开得了、路走得通、东西不堆着，就是好风水。",
      `按旧说，您是${group}，${listed(good)}算吉方，常待的床和书桌可以往那边靠。`,
      "谁要是说得吓人、让您花钱改，就不用听。",
    );
  const side = (["用神", "喜神"] as const).map(
    (role) => person.judgements.xiJiList.find(({ title }) => title === role)?.wuXing ?? "",
  );
  const far: Readonly<Record<string, string>> = { 木: "东边", 火: "南边", 土: "本地和中部", 金: "西边", 水: "北边" };
  return found(
    `往${far[side[0] ?? ""]}或${far[side[1] ?? ""]}走，更合您的五行。`,
    `您用的是${side[0]}，喜的是${side[1]}，方向按五行配。`,
    `家里的布置另看命卦：${listed(good.slice(0, 2))}是吉方。`,
    "真要换城市，先看工作和落脚的地方，方向排在后头。",
  );
}
