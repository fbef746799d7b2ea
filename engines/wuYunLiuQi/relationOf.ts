import { Element } from "#engines/kairal/index.ts";

/** How a host and its guest get along. */
export interface Relation {
  /** 相顺 */
  readonly relation: string;
  /** Who feeds or restrains whom: 客生主. */
  readonly term: string;
  /** 气候调和 */
  readonly note: string;
}

/** By the steps from the guest's element on to the host's, in the order in which elements feed each other. */
const OF_MOVEMENTS = [
  ["顺化", "同气", "能量叠加"],
  ["相顺", "客生主", "气候调和"],
  ["天刑", "客克主", "气象颠覆"],
  ["微逆", "主克客", "时气相持"],
  ["小逆", "主生客", "偏离常态"],
];
const OF_QI = [
  ["相得", "同气", "同气平顺"],
  ["顺", "客生主", "风调雨顺"],
  ["从", "客克主", "顺承天令"],
  ["大逆", "主克客", "气象激变"],
  ["小逆", "主生客", "时令微偏"],
];
/** Two of the six qi are fire, a ruler and his minister. By host and guest: */
const OF_FIRES: Readonly<Record<string, readonly string[]>> = {
  少阳相火少阴君火: ["君临", "君位臣", "极度顺畅"],
  少阴君火少阳相火: ["僭越", "臣位君", "能量失控"],
};

const elementIn = (name: string) => Element.fromName(name.slice(-1));

/** Of two movements by their elements (木), or of two qi by their names (厥阴风木). */
export function relationOf(host: string, guest: string): Relation {
  const steps = elementIn(guest).stepsTo(elementIn(host).index);
  const byElements = (host.length === 1 ? OF_MOVEMENTS : OF_QI)[steps];
  const [relation = "", term = "", note = ""] = OF_FIRES[host + guest] ?? byElements ?? [];
  return { relation, term, note };
}
