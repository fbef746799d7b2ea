import { Element, type HeavenStem } from "#engines/kairal/index.ts";
import type { FourPillars, KnownPillars } from "../birth/fourPillars.ts";
import { vigourIn } from "./elements.ts";
import { groupOf } from "./tenGodGroups.ts";
import { weighedStems, weightOf } from "./weighedStems.ts";

/** The elements of a chart: how many are known, how heavy they are, and how strong the season makes them. */
export function elementsOf(pillars: FourPillars, known: KnownPillars = pillars) {
  const [, month, day] = pillars;
  const stems = weighedStems(pillars);
  const counted = weighedStems(known);
  const characters = known.flatMap((pillar) => [pillar.getHeavenStem(), pillar.getEarthBranch()]);
  const elements = Element.names.map((name) => Element.fromName(name));
  const season = month.getEarthBranch();
  return {
    wuXing: elements.map((element) => {
      const isOwn = ({ stem }: { readonly stem: HeavenStem }) => stem.getElement().equals(element);
      return {
        name: element.getName(),
        num: characters.filter((character) => character.getElement().equals(element)).length,
        cangGanNum: counted.filter(isOwn).length,
        shiShen: groupOf(day.getHeavenStem(), element),
        /** In percent. */
        ratio: (100 * weightOf(stems.filter(isOwn))) / weightOf(stems),
      };
    }),
    /** 火旺, 土相, 木休, 水囚, 金死: always from the strongest on. */
    wxxqs: Array.from("旺相休囚死", (vigour) => {
      const element = elements.find((each) => vigourIn(season, each) === vigour);
      return `${element}${vigour}`;
    }),
  };
}
