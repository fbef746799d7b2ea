import {
  meanApogeeAt,
  meanNodeAt,
  nutationLon2,
  type Place,
  toRadians,
  trueApogeeAt,
  trueFallingNodeAt,
  trueRisingNodeAt,
} from "#engines/astronomy/index.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** 紫炁 goes round in 28 years, always at the same pace. */
const airAt = (t: number) => toRadians(230.5 + 0.035200321903032655 * (36525 * t + 9059.833333333489));

function nodeAt(t: number, isRising: boolean, { nanbei }: ZhengyuRules): number {
  if (nanbei === 0) return meanNodeAt(t) + (isRising ? 0 : Math.PI);
  return (isRising ? trueRisingNodeAt : trueFallingNodeAt)(t).longitude;
}

type Remainder = "计" | "罗" | "孛" | "炁";

/** Where a remainder stands on the ecliptic of the time, in radians. */
export function remainderAt(name: Remainder, t: number, rules: ZhengyuRules): Place {
  const apogee = name === "孛" && (rules.yuany === 1 ? trueApogeeAt : meanApogeeAt)(t);
  // 计北罗南: 计都 is where the Moon goes north.
  const longitude = name === "炁" ? airAt(t) : nodeAt(t, (name === "计") === (rules.luoji === 0), rules);
  const place = apogee || { longitude, latitude: 0 };
  return { ...place, longitude: place.longitude + nutationLon2(t) };
}
