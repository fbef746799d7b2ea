import { html } from "hono/html";
import { vigourIn } from "#engines/bazi/index.ts";
import { EarthBranch, Element } from "#engines/kairal/index.ts";
import {
  BRANCHES,
  dignitiesOf,
  elementOfStar,
  FULL_NAMES,
  HOUSES,
  luminaryOf,
  MANSIONS,
  type StarName,
} from "#engines/zhengyu/index.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

const written = (type: string, name: string) => paragraphsOf("hans", type, name);

/** 它庙于午，旺于巳戌，在昴星房虚四宿为殿。 */
function strongPlaces(star: string): string {
  const places = ["庙", "旺"].flatMap((dignity) => {
    const branches = BRANCHES.filter((palace) => dignitiesOf(star, { palace, mansion: "" }).includes(dignity));
    return branches.length ? [`${dignity}于${branches.join("")}`] : [];
  });
  const mansions = MANSIONS.filter((mansion) => luminaryOf(mansion) === star);
  return `它${[...places, ...(mansions.length ? [`在${mansions.join("")}四宿为殿`] : [])].join("，")}。`;
}

/** 日-命宫 */
function starIn(data: string): string[] | undefined {
  const [star = "", house = ""] = data.split("-");
  const [ofStar, ofHouse] = [written("zyXingYao", star), written("zyShiErGong", house)];
  return ofStar && ofHouse && [...ofStar, strongPlaces(star), ...ofHouse];
}

/** 命宫 */
function houseNamed(name: string): string[] | undefined {
  const ofHouse = written("zyShiErGong", name);
  const across = (steps: number) => {
    const house = HOUSES[(HOUSES.indexOf(name as "命宫") + steps) % 12] ?? "";
    return house.endsWith("宫") ? house : `${house}宫`;
  };
  return ofHouse && [...ofHouse, `它的对宫是${across(6)}，三方宫是${across(4)}与${across(8)}。`];
}

const SEASONS: Readonly<Record<string, { readonly month: string; readonly element: string }>> = {
  春: { month: "寅", element: "木" },
  夏: { month: "巳", element: "火" },
  秋: { month: "申", element: "金" },
  冬: { month: "亥", element: "水" },
};

/** How one element stands to another. */
function relationOf(one: string, other: string): string {
  const relations = [
    `${one}与${other}同气`,
    `${one}生${other}`,
    `${one}克${other}`,
    `${other}克${one}`,
    `${other}生${one}`,
  ];
  return relations[Element.fromName(one).stepsTo(Element.fromName(other).index)] ?? "";
}

const luminaryElement = (star: string) => ({ 日: "火", 月: "水" })[star] ?? elementOfStar(star);

/** 水夏,月水度,木月度: the day stem with its season, and the governors of the palace and the degree of life. */
function lifeLords(data: string): string[] | undefined {
  const [, self = "", season = "", ...lords] =
    /^([木火土金水])([春夏秋冬]),([日月水金火木土计罗孛炁华])([日月水金火木土])度,([日月水金火木土])([日月水金火木土])度$/.exec(
      data,
    ) ?? [];
  const time = SEASONS[season];
  if (!time) return;
  const lordIn = (title: string, star = "", degree = "") => {
    const relation = relationOf(luminaryElement(star), luminaryElement(degree));
    return `${title}是${FULL_NAMES[star as StarName]}，落在${degree}度，${relation}。`;
  };
  const vigour = vigourIn(EarthBranch.fromName(time.month), Element.fromName(self));
  return [
    `日主属${self}，生在${season}季。按四季论，${time.element}当令，${relationOf(time.element, self)}，这时的${self}称为${vigour}${vigour === "死" ? "，只说气弱，与寿命无关" : ""}。`,
    // The month is not asked for, only its season.
    "八字则按月令论，辰、戌、丑、未四个月以土当令，所说的旺衰会有不同。",
    lordIn("命宫的宫主", lords[0], lords[1]) + lordIn("命度的度主", lords[2], lords[3]),
    ...(written("zyMingZhu", "命主") ?? []),
  ];
}

const composers: ReadonlyMap<string, (data: string) => string[] | undefined> = new Map([
  ["zyXingYao", starIn],
  ["zyShiErGong", houseNamed],
  ["zyMingZhu", lifeLords],
]);

/** What a chart of the seven luminaries asks for, or nothing when it is none. Names come in simplified characters. */
export function explainZhengyu(script: Script, type: string, data: string): string | undefined {
  const paragraphs = composers.get(type)?.(data);
  return paragraphs && inScript(script, paragraphs.map((paragraph) => html`<p>${paragraph}</p>`).join(""));
}
