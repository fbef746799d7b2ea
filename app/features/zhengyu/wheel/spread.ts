import { turned } from "./angles.ts";

/** Angles moved as little as possible, so that each is so far from the next one. They keep their order. */
export function spread(angles: readonly number[], distance: number): number[] {
  const order = [...angles.keys()].sort((a, b) => (angles[a] ?? 0) - (angles[b] ?? 0));
  const sorted = order.map((place) => angles[place] ?? 0);
  // The circle is opened where it is emptiest.
  const gaps = sorted.map((angle, i) => angle - (sorted[i - 1] ?? (sorted.at(-1) ?? 0) - 360));
  const first = gaps.indexOf(Math.max(...gaps));
  const line = sorted.map((_, i) => {
    const place = first + i;
    return (sorted[place % sorted.length] ?? 0) + (place < sorted.length ? 0 : 360);
  });

  // Whoever stands too near joins the crowd before, which spreads around the middle of its members.
  const crowds: { members: number; middle: number }[] = [];
  for (const angle of line) {
    let crowd = { members: 1, middle: angle };
    for (let before = crowds.at(-1); before && isNear(before, crowd, distance); before = crowds.at(-1)) {
      crowds.pop();
      const members = before.members + crowd.members;
      crowd = { members, middle: (before.members * before.middle + crowd.members * crowd.middle) / members };
    }
    crowds.push(crowd);
  }
  const places = crowds.flatMap(({ members, middle }) =>
    Array.from({ length: members }, (_, i) => middle + distance * (i - (members - 1) / 2)),
  );
  const moved: number[] = [];
  for (const [i, angle] of places.entries()) moved[order[(first + i) % order.length] ?? 0] = turned(angle);
  return moved;
}

interface Crowd {
  readonly members: number;
  readonly middle: number;
}

const isNear = (before: Crowd, next: Crowd, distance: number) =>
  next.middle - before.middle < (distance * (before.members + next.members)) / 2;
