import { modulo } from "#engines/modulo.ts";

/** What stands in each palace, by its number. Palaces are counted from 1, so place 0 is empty. */
export type Layer = readonly string[];

export const PALACE_NAMES: Layer = ["", "坎", "坤", "震", "巽", "中", "乾", "兑", "艮", "离"];
export const HOME_STARS: Layer = ["", "天蓬", "天芮", "天冲", "天辅", "天禽", "天心", "天柱", "天任", "天英"];
export const HOME_DOORS: Layer = ["", "休门", "死门", "伤门", "杜门", "中门", "开门", "惊门", "生门", "景门"];

export const CENTRE = 5;

/** The stems as plates count them: six 仪, then three 奇. */
export const PLATE_STEMS = ["戊", "己", "庚", "辛", "壬", "癸", "丁", "丙", "乙"];

/** The branches of each palace, in the order in which they are read. */
export const PALACE_BRANCHES: Layer = ["", "子", "未申", "卯", "辰巳", "", "戌亥", "酉", "丑寅", "午"];
export const palaceOfBranch = (branch: string) => PALACE_BRANCHES.findIndex((branches) => branches.includes(branch));

/** The eight outer palaces in turning order. */
const RING = [1, 8, 3, 4, 9, 2, 7, 6];
const placeOnRing = (palace: number) => RING.indexOf(palace);

function layerOf(items: Iterable<readonly [palace: number, item: string]>): Layer {
  const layer = Array<string>(10).fill("");
  for (const [palace, item] of items) layer[palace] = item;
  return layer;
}

/** The palace so many steps on, by number and round from 9 to 1. */
export const steppedTo = (palace: number, steps: number) => modulo(palace - 1 + steps, 9) + 1;

/** A row of things in the palaces from `start` on, by number. */
export const flown = (items: readonly string[], start: number, isForward: boolean): Layer =>
  layerOf(items.map((item, step) => [steppedTo(start, isForward ? step : -step), item]));

/** A row of things on the ring from `start` on. */
export const ringed = (items: readonly string[], start: number, isForward: boolean): Layer =>
  layerOf(
    items.map((item, step) => [RING[modulo(placeOnRing(start) + (isForward ? step : -step), 8)] as number, item]),
  );

/** A plate turned on the ring, so that what stood in one palace stands in another. The centre is left empty. */
export const turned = (layer: Layer, palace: number, target: number): Layer =>
  ringed(
    startingWith(palace, RING).map((each) => layer[each] ?? ""),
    target,
    true,
  );

/** The items of a round, beginning with one of them. */
export function startingWith<Item>(first: Item, items: readonly Item[]): Item[] {
  const place = items.indexOf(first);
  return [...items.slice(place), ...items.slice(0, place)];
}
