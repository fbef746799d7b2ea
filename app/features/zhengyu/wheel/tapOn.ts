/*
 * Finds out what a point on the wheel belongs to. The distance from the centre picks a band, and
 * the band decides whether a house, a star or the shensha are looked for. Stars and shensha are
 * then measured against the places at which they are drawn, so the radii here have to agree with
 * those of the drawing.
 */
import { type Point, polar, polarOf } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES, type Branch, type HouseName, houseAt, type StarName } from "#engines/zhengyu/index.ts";
import { branchAngle, longitudeAt, turned } from "./angles.ts";
import { isLarge, type ShownWheel } from "./ShownWheel.ts";
import { flowShensha, natalShensha, placedShensha, ROWS } from "./shensha.ts";
import { glyphsOf } from "./stars.ts";

export interface TappedStar {
  readonly star: StarName;
  readonly ofFlow: boolean;
}
/** What lies under a finger. Of the shensha of a palace the touched one comes first. */
export type Tapped = TappedStar | { readonly house: HouseName } | { readonly shensha: readonly string[] };

/** So near a finger has to come to a star. */
const REACH = 40;

export function tapOn(shown: ShownWheel, point: Point): Tapped | undefined {
  const { angle, distance } = polarOf(point);
  const hasLargeLetters = isLarge(shown);
  // The upper end is excluded, so that a point on the edge of two bands belongs to the outer one.
  const isWithin = (from: number, to: number) => distance >= from && distance < to;
  if (isWithin(55, hasLargeLetters ? 230 : shown.showsFlow ? 170 : 220))
    return { house: houseAt(shown.chart, longitudeAt(shown, angle)) };
  if (hasLargeLetters) return isWithin(400, 480) ? starAt(shown, point, false) : undefined;
  if (isWithin(270, 320)) return starAt(shown, point, false);
  // Reached only with a later moment, since otherwise the houses have answered up to 220.
  if (isWithin(170, 220)) return starAt(shown, point, true);
  return isWithin(320, 460) ? shenshaAt(shown, point) : undefined;
}

/**
 * Measures to the sign, not to the dot at the true degree, which may lie apart from it in a crowd.
 */
function starAt(shown: ShownWheel, point: Point, ofFlow: boolean): TappedStar | undefined {
  const near = glyphsOf(shown)
    .filter((glyph) => glyph.ofFlow === ofFlow)
    .map(({ star, at }) => ({ star: star.name, ofFlow, distance: polarOf(point, at).distance }))
    .sort((a, b) => a.distance - b.distance)[0];
  return near && near.distance <= REACH ? { star: near.star, ofFlow } : undefined;
}

/**
 * The cast relies on the twelve sectors of 30 degrees leaving no gap. With a start of 350 an angle
 * of 10 is 20 degrees inside.
 */
const branchAt = (shown: ShownWheel, angle: number) =>
  BRANCHES.find((branch) => turned(angle - branchAngle(shown, branch)) < 30) as Branch;

function shenshaAt(shown: ShownWheel, point: Point): Tapped | undefined {
  const { angle, distance } = polarOf(point);
  const branch = branchAt(shown, angle);
  const isInner = distance < 390;
  // Without a later moment both rows hold natal names, so the row then only limits which of them
  // can be touched. The whole list is returned, with names for which the wheel had no room.
  const names = shown.showsFlow && isInner ? flowShensha(shown, branch) : natalShensha(shown, branch);
  const end = branchAngle(shown, branch) + 30;
  const row = isInner ? "inner" : "outer";
  const touched = placedShensha(shown, branch)
    .filter((each) => each.row === row)
    .map(({ name, back }) => {
      // The middle between both characters: 425 for the outer row, 355 for the inner one.
      const [outer, inner] = ROWS[row];
      return { name, distance: polarOf(point, polar(end - back, (outer + inner) / 2)).distance };
    })
    .sort((a, b) => a.distance - b.distance)[0];
  if (!names.length) return undefined;
  const first = touched && touched.distance <= REACH ? [touched.name] : [];
  // A Set keeps the first of equal names, so the touched one moves to the front and is not
  // repeated.
  return { shensha: [...new Set([...first, ...names])] };
}
