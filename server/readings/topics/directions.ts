import { chartedYear, lifeGua, pillarOfYear } from "#engines/bazi/index.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "#engines/days/index.ts";
import { Direction, SixtyCycle } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { dayAt, yearAt } from "../moments.ts";
import { elementAs, type Person } from "../Person.ts";
import {
  asksWhether,
  type Found,
  listed,
  namedIn,
  type Reading,
  type Readings,
  type Sentences,
  type Talk,
  tellingFrom,
} from "../Talk.ts";
import { date } from "./days.ts";

/** What an answer about the sides of a home is made of. */
interface Known {
  readonly talk: Talk;
  readonly gua: string;
  /** 西四命 */
  readonly group: string;
  /** The four good sides of a life: 西南, 西北, 西, 东北 */
  readonly good: readonly string[];
  /** 西北 for 天医. */
  readonly sideOf: (name: string) => string;
}

/** The good sides of a life, by what its birth year stands for. */
export function goodSides({ chart, gender }: Person) {
  const { directions, ...known } = lifeGua(chartedYear(chart), gender);
  return { ...known, sides: directions.map(({ name, direction }) => ({ name, side: direction.replace("方", "") })) };
}

const told = tellingFrom<Known>((talk) => {
  const { gua, group, sides } = goodSides(talk.person);
  const sideOf = (name: string) => sides.find((each) => each.name === name)?.side ?? "";
  return {
    known: { talk, gua, group, sideOf, good: sides.map(({ side }) => side) },
    steps: [`按出生年和性别，命卦是${gua}，属${group}。`],
    facts: [`命卦${gua}，${group}，${sides.map(({ name, side }) => `${name}${side}方`).join("，")}`],
  };
});

const SIDES = ["东南", "西南", "东北", "西北", "东", "南", "西", "北"];

/** The sides that a question names, of 坐东还是坐西 the good one. In 旧东西 there is none. */
function sidesIn({ talk, good }: Known): readonly string[] {
  const named = namedIn({ ...talk, question: talk.question.replaceAll("东西", "") }, SIDES);
  const fitting = named.filter((side) => good.includes(side));
  return fitting.length > 0 ? fitting : named;
}

const COMFORT = "采光、通风、安静，比方位要紧；房子改不了，动动床和桌子也够了。";

/** 床头对着灶台, 大门对电梯, but not 大门对着南边 */
const OPPOSITE = /(?:对着|正对|对[住到]|[门床]对|冲着)(?!着?正?[东南西北哪])|横梁|路冲/;
const NO_HARM = "不要紧，照样住得好。心里别扭，就挂块帘子，或者摆盆花挡一挡。";

/** Where something stands best, or whether it may stand where a question says. */
const placed = (place: string, stars: readonly string[], advice: string): Reading =>
  told((known) => {
    const { group, good, sideOf } = known;
    const best = stars.map(sideOf);
    const [named, ...others] = sidesIn(known);
    if (OPPOSITE.test(known.talk.question)) return [NO_HARM, COMFORT];
    if (!named) return [`${place}朝${listed(best)}最合您。`, `您是${group}，${listed(good)}都算吉方。`, advice];
    const sides = listed([named, ...others].map((side) => `${side}边`)) + (others.length > 0 ? "都" : "");
    return [
      good.includes(named) ? `${sides}可以，正是您的吉方。` : `${sides}不算您的吉方，住着舒服就不用动。`,
      best.includes(named) ? "" : `按旧说，您的${place}更合${listed(best)}。`,
      COMFORT,
    ];
  });

/** Where to go, where the gods of a day stand, and how to set up a home. */
export const directions: Readings = {
  "": (talk) => (talk.time?.unit === "day" ? godsOfDay : towards)(talk),
  财神: godsOfDay,
  动土: groundOfYear,
  床: placed("床头", ["天医", "延年"], "床头靠实墙、避开门和窗口的风，睡得更踏实。"),
  书桌: placed("书桌", ["生气", "伏位"], "背后有墙、光从侧面来，坐得住才是好位置。"),
  大门: placed("大门", ["生气", "延年"], COMFORT),
  客厅: placed("客厅", ["生气", "延年"], COMFORT),
  命卦: told(({ gua, group, good }) => [
    `您的命卦是${gua}，属${group}。`,
    `旧说住处和座位可以优先取${listed(good)}这几面。`,
    "它只看出生年和性别，同岁的人大多一样，当作摆家具时的一个理由就好。",
  ]),
  风水: told(atHome),
};

const IS_WHERE = /哪[边里面个]|[在朝摆放]哪/;

/** What makes a home or a shop good, after where something stands there, or whether it may stand where a question says. */
function atHome(known: Known): Sentences {
  const { talk, group, good } = known;
  const [side] = asksWhether(talk.question) ? sidesIn(known) : [];
  const own = `您是${group}，${listed(good)}算吉方，常待的床和书桌可以往那边靠。`;
  const always = ["窗开得了、路走得通、东西不堆着，就是好风水。", "谁要是说得吓人、让您花钱改，就不用听。"] as const;
  if (OPPOSITE.test(talk.question)) return [NO_HARM, ...always];
  if (side)
    return [
      `${asSide(side)}${good.includes(side) ? "可以，正是您的吉方" : "不算您的吉方，放着顺手就不用动"}。`,
      ...always,
    ];
  if (IS_WHERE.test(talk.question))
    return [`按旧说，${listed(good)}这几面合您。`, "放在顺手、看得见门的地方最好。", ...always];
  return [always[0], `按旧说，${own}`, always[1]];
}

const GODS = ["财神", "喜神", "福神"];

/** Where the helpful gods of a day stand. */
function godsOfDay(talk: Talk): Found {
  const asked = talk.time?.unit === "day" ? talk.time.day : dayAt(talk.now);
  const [year, month, day] = fromDayNumber(asked);
  const { directionCells } = buildSnapshot({ year, month, day, hour: 12, minute: 0, second: 0 });
  const placeOf = (god: string) => `${god}在${directionCells.find(({ label }) => label === god)?.lines[0]}`;
  const [named = "财神"] = namedIn(talk, GODS);
  const others = GODS.filter((god) => god !== named);
  return {
    lead: `${date(asked)}${placeOf(named)}。`,
    rest: [`${others.map(placeOf).join("，")}。`, "出门谈事时顺路往那边走走，图个好心情；谈成谈不成，看的还是准备。"],
    steps: [`${SixtyCycle.ofDay(asked)}日，方位由日干定。`],
    facts: directionCells.map(({ label }) => placeOf(label)),
  };
}

/** Where each branch lies, from 子 on. */
const SIDES_OF_BRANCHES = "北 东北 东北 东 东南 东南 南 西南 西南 西 西北 西北".split(" ");

/** What stands on the sides on which nobody digs in a year, by its branch and its number. */
function warnedSides(year: number): ReadonlyMap<string, readonly string[]> {
  const branch = pillarOfYear(year).getEarthBranch().index;
  const gods = [
    ["太岁", SIDES_OF_BRANCHES[branch]],
    ["岁破", SIDES_OF_BRANCHES[(branch + 6) % 12]],
    ["三煞", ["南", "东", "北", "西"][branch % 4]],
    ["五黄", Direction.names[modulo(year - 2, 9)]],
  ] as const;
  const sides = new Map<string, readonly string[]>();
  for (const [god, side = ""] of gods) sides.set(side, [...(sides.get(side) ?? []), god]);
  return sides;
}

const asSide = (side: string) => (side === "中" ? "房子中间" : side.length > 1 ? side : `${side}边`);

/** 今年哪个方位不能动土, 今年西边能动土吗 */
function groundOfYear(talk: Talk): Found {
  const { time, now } = talk;
  const year = time && "year" in time ? time.year : yearAt(now);
  const sides = warnedSides(year);
  const all = listed([...sides.keys()].map(asSide));
  const each = [...sides].map(([side, gods]) => `${asSide(side)}是${listed(gods)}`).join("，");
  const [named] = namedIn(talk, SIDES);
  const gods = named && sides.get(named);
  return {
    lead: !named
      ? `${year}年不宜动土的是${all}。`
      : gods
        ? `${year}年${asSide(named)}是${listed(gods)}，旧说不宜动土。`
        : `${year}年${asSide(named)}可以动土。`,
    rest: [
      named ? `不宜动土的是${all}。` : `${each}。`,
      "这说的是挖地基、砌墙这样的大动静，从立春管到下一个立春；刷墙、换家具不算。",
      "非修不可的，比如漏水，就照修，安全要紧。",
    ],
    steps: [`${year}年是${pillarOfYear(year)}年：${each}。`],
    facts: [`${year}年不宜动土：${each}`],
    questions: [`${year}年哪天适合动工？`],
  };
}

const FAR: Readonly<Record<string, string>> = { 木: "东边", 火: "南边", 土: "中部", 金: "西边", 水: "北边" };

/** Where somebody's elements are at home. */
const towards = told(({ talk: { person }, good }) => {
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  return [
    `往${FAR[use]}或${FAR[joy]}走，更合您的五行。`,
    `您用的是${use}，喜的是${joy}，方向按五行配${use === "土" || joy === "土" ? "；土在中央，留在本地也合" : ""}。`,
    `家里的布置另看命卦：${listed(good.slice(0, 2))}是吉方。`,
    "真要换城市，先看工作和落脚的地方，方向排在后头。",
  ];
});
