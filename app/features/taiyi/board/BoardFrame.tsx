import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { type Point, polar } from "#app/widgets/drawing/geometry.ts";
import { HOUSES } from "#engines/taiyi/index.ts";
import styles from "./BoardFrame.module.css";
import { AROUND, CIRCLES, middleOf, startOf } from "./rings.ts";

const [CENTRE, NUMBERS, PALACES, SPIRITS, EDGE] = CIRCLES;

/** The numbers of the eight palaces of 太乙; each of them lies over two places. */
const EIGHT = Array.from("二七六一八三四九");

const line = (angle: number, from: number, to: number) => {
  const [start, end] = [polar(angle, from), polar(angle, to)];
  return `M${start.x} ${start.y}L${end.x} ${end.y}`;
};
const LINES = AROUND.map((_, place) => line(startOf(place), place % 2 === 0 ? CENTRE : NUMBERS, EDGE)).join("");

/** What is the same on every board: the rings, the palaces, and the spirits that live there. */
export const BoardFrame = observer(function BoardFrame() {
  return (
    <g className={styles.frame}>
      {CIRCLES.map((radius) => (
        <circle key={radius} r={radius} />
      ))}
      <path d={LINES} />
      {EIGHT.map((number, place) => (
        <Label key={number} at={middleOf(2 * place, (CENTRE + NUMBERS) / 2, 2)} text={t(number)} />
      ))}
      {AROUND.map((palace, place) => (
        <Label key={palace} at={middleOf(place, (NUMBERS + PALACES) / 2)} text={t(palace)} />
      ))}
      {AROUND.map((palace, place) => (
        <Label key={palace} at={middleOf(place, (PALACES + SPIRITS) / 2)} text={t(HOUSES[palace][0])} />
      ))}
    </g>
  );
});

const Label = ({ at, text }: { at: Point; text: string }) => (
  <text x={at.x} y={at.y}>
    {text}
  </text>
);
