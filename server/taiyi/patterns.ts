import { type Palace, SIXTEEN, type Spirit, type TaiyiChart } from "#engines/taiyi/index.ts";

interface Pattern {
  /** The old book calls it by its last character: 宫迫 is a kind of 迫. */
  readonly name: string;
  /** 主大与客参同在卯宫 */
  readonly how: string;
}

/** Who makes a pattern so many places of the ring away from 太乙, to either side. */
const AWAY: readonly { name: string; who: readonly Spirit[]; distance: number; how: string }[] = [
  { name: "掩", who: ["始击"], distance: 0, how: "与太乙同宫" },
  { name: "辰击", who: ["始击"], distance: 1, how: "距太乙一辰" },
  { name: "宫击", who: ["始击"], distance: 2, how: "距太乙一宫" },
  { name: "囚", who: ["文昌", "主大", "主参", "客大", "客参"], distance: 0, how: "与太乙同宫" },
  { name: "辰迫", who: ["文昌"], distance: 1, how: "距太乙一辰" },
  { name: "宫迫", who: ["文昌", "主大", "主参", "客大", "客参"], distance: 2, how: "距太乙一宫" },
  { name: "格", who: ["始击", "客大", "客参"], distance: 8, how: "与太乙对宫" },
  { name: "对", who: ["文昌"], distance: 8, how: "与太乙对宫" },
];

/** How the eyes and the generals stand to 太乙 and to each other. */
export function patternsOf({ spirits }: Pick<TaiyiChart, "spirits">): Pattern[] {
  const placeOf = (spirit: Spirit) => SIXTEEN.indexOf(spirits[spirit] as Palace);
  const distanceOf = (spirit: Spirit) => {
    const apart = Math.abs(placeOf(spirit) - placeOf("太乙"));
    // Whoever stands in the middle is at no distance.
    return placeOf(spirit) < 0 ? undefined : Math.min(apart, 16 - apart);
  };
  const byDistance = AWAY.flatMap(({ name, who, distance, how }) => {
    const found = who.filter((spirit) => distance === distanceOf(spirit));
    return found.length > 0 ? [{ name, how: found.join("、") + how }] : [];
  });
  const together = (["主大", "主参"] as const).flatMap((host) =>
    (["客大", "客参"] as const)
      .filter((guest) => spirits[guest] === spirits[host])
      .map((guest) => `${host}与${guest}同在${spirits[host]}宫`),
  );
  return together.length > 0 ? [...byDistance, { name: "关", how: together.join("，") }] : byDistance;
}
