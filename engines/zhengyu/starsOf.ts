import { dignitiesOf } from "./dignities.ts";
import { type Frame, spotAt } from "./frame.ts";
import { houseFinder } from "./houses.ts";
import { luminaryOf } from "./luminaryOf.ts";
import type { SkyStar } from "./skyOf.ts";
import { labelsOf, type Transformations } from "./transformations.ts";
import type { NatalStar, Star, ZhengyuChart } from "./ZhengyuChart.ts";

type Place = Frame & Pick<ZhengyuChart, "life" | "rules">;

/** The stars of a moment in the palaces of a birth, which was at `birth`, in centuries from J2000. */
export function starsOf(
  sky: readonly SkyStar[],
  transformations: Transformations,
  chart: Place,
  birth: number,
): Star[] {
  const houseOf = houseFinder(chart, birth);
  return sky.map(({ name, motion, longitude, rightAscension }) => {
    const spot = spotAt(chart, longitude);
    const house = houseOf(spot.palace, rightAscension);
    return { name, motion, ...spot, house, labels: labelsOf(transformations, name) };
  });
}

/** What the stars of a birth are to their places and to each other. 月华 keeps to itself. */
export function natalStarsOf(stars: readonly Star[]): NatalStar[] {
  const company = stars.filter(({ name }) => name !== "华");
  return stars.map((star) => {
    const companions = company.filter((other) => luminaryOf(other.mansion) === luminaryOf(star.mansion));
    return {
      ...star,
      dignities: dignitiesOf(star.name, star),
      companions: star.name === "华" ? [] : companions.map(({ name }) => name).filter((name) => name !== star.name),
    };
  });
}
