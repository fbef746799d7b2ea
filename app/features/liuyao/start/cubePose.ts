import { between, easeOut } from "../frames/curves.ts";
import { ROLL_TIME } from "./DiceRoll.ts";

/** A direction: to the right, down, towards the viewer. */
type Vector = readonly [x: number, y: number, z: number];

/** The faces of a cube, the front one first: how each is turned out of the front, and where it looks. */
export const FACES: readonly { turn: string; normal: Vector }[] = [
  { turn: "rotateY(0deg)", normal: [0, 0, 1] },
  { turn: "rotateY(90deg)", normal: [1, 0, 0] },
  { turn: "rotateY(180deg)", normal: [0, 0, -1] },
  { turn: "rotateY(-90deg)", normal: [-1, 0, 0] },
  { turn: "rotateX(-90deg)", normal: [0, 1, 0] },
  { turn: "rotateX(90deg)", normal: [0, -1, 0] },
];

export interface CubePose {
  readonly transform: string;
  /** How dark each face is, in the order of `FACES`. */
  readonly shades: readonly number[];
  /** How well the texts of the other faces can be read beside that of the front one. */
  readonly sideTexts: number;
}

/** A cube some time after it was thrown. It turns so many times and comes to rest as it lay. */
export function cubePose(elapsed: number, turns: number): CubePose {
  const progress = between(0, elapsed / ROLL_TIME, 1);
  const eased = easeOut(progress);
  const x = 2 * Math.PI * turns * eased;
  const y = 2 * Math.PI * (turns + 1) * eased;
  const z = 0.2 * Math.sin(Math.PI * eased);
  return {
    transform: `rotateX(${x}rad) rotateY(${y}rad) rotateZ(${z}rad)`,
    shades: FACES.map(({ normal }) => shadeOf(rotated(normal, x, y, z))),
    sideTexts: between(0, (0.88 - progress) / 0.08, 1),
  };
}

function rotated([x, y, z]: Vector, aroundX: number, aroundY: number, aroundZ: number): Vector {
  const [x1, y1] = turned(x, y, aroundZ);
  const [z2, x2] = turned(z, x1, aroundY);
  const [y3, z3] = turned(y1, z2, aroundX);
  return [x2, y3, z3];
}

const turned = (a: number, b: number, angle: number): [number, number] => [
  a * Math.cos(angle) - b * Math.sin(angle),
  a * Math.sin(angle) + b * Math.cos(angle),
];

/** The light comes from the upper left, over the viewer's shoulder. */
const shadeOf = ([x, y, z]: Vector) => between(0, (1 - (-0.45 * x - 0.6 * y + 0.65 * z)) * 0.12 + 0.01, 0.26);
