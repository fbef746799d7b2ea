import { Element } from "#engines/kairal/index.ts";
import type { FourPillars } from "../birth/fourPillars.ts";
import { vigourIn } from "./elements.ts";
import { groupOf } from "./tenGodGroups.ts";
import { weighedStems, weightOf } from "./weighedStems.ts";

/** The elements of a chart: how many there are, how heavy they are, and how strong the season makes them. */
export function elementsOf(pillars: FourPillars) {
  const [, month, day] = pillars;
  const stems = weighedStems(pillars);
  const characters = pillars.flatMap((pillar) => [pillar.getHeavenStem(), pillar.getEarthBranch()]);
  const elements = Element.names.map((name) => Element.fromName(name));
  const season = month.getEarthBranch();
  return {
    wuXing: elements.map((element) => {
      const own = stems.filter(({ stem }) => stem.getElement().equals(element));
      return {
        name: element.getName(),
        num: characters.filter((character) => character.getElement().equals(element)).length,
        cangGanNum: own.length,
        shiShen: groupOf(day.getHeavenStem(), element),
        /** In percent. */
        ratio: (100 * weightOf(own)) / weightOf(stems),
      };
    }),
    /** 火旺, 土相, 木休, 水囚, 金死: always from the strongest on. */
    wxxqs: Array.from("旺相休囚死", (vigour) => {
      const element = elements.find((each) => vigourIn(season, each) === vigour);
      return `${element}${vigour}`;
    }),
  };
}
