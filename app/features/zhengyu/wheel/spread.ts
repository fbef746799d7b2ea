import { turned } from "./angles.ts";

/** Angles moved as little as possible, so that each is so far from the next one. They keep their order. */
export function spread(angles: readonly number[], distance: number): number[] {
  const order = fromEmptiest(angles);
  const at = (place = 0) => angles[place] ?? 0;
  const start = at(order[0]);

  // Whoever stands too near joins the crowd before, which spreads around the middle of its members.
  const crowds: Crowd[] = [];
  for (const place of order) {
    let crowd: Crowd = { members: 1, middle: start + turned(at(place) - start) };
    for (let before = crowds.at(-1); before && isNear(before, crowd, distance); before = crowds.at(-1)) {
      crowds.pop();
      crowd = joined(before, crowd);
    }
    crowds.push(crowd);
  }

  const moved = [...angles];
  const places = crowds.flatMap(({ members, middle }) =>
    Array.from({ length: members }, (_, i) => middle + distance * (i - (members - 1) / 2)),
  );
  for (const [i, place] of order.entries()) moved[place] = turned(places[i] ?? 0);
  return moved;
}

interface Crowd {
  readonly members: number;
  readonly middle: number;
}

const isNear = (before: Crowd, next: Crowd, distance: number) =>
  next.middle - before.middle < (distance * (before.members + next.members)) / 2;

function joined(one: Crowd, other: Crowd): Crowd {
  const members = one.members + other.members;
  return { members, middle: (one.members * one.middle + other.members * other.middle) / members };
}

/** The places of the angles once around the circle, beginning behind its widest gap. */
function fromEmptiest(angles: readonly number[]): number[] {
  const order = [...angles.keys()].sort((a, b) => (angles[a] ?? 0) - (angles[b] ?? 0));
  const sorted = order.map((place) => angles[place] ?? 0);
  const gaps = sorted.map((angle, i) => angle - (sorted[i - 1] ?? (sorted.at(-1) ?? 0) - 360));
  const first = gaps.indexOf(Math.max(...gaps));
  return [...order.slice(first), ...order.slice(0, first)];
}
