/*
 * Draws the chart as a round board and tells its owner which palace was tapped. Each palace
 * becomes a PalaceButton with its spirits, and BoardFrame adds the lines and fixed names on top.
 * Zoomed reports pointer taps, which are traced back to a palace here, while a button reports key
 * presses by itself. Both ways end in `onTap`.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { sector } from "#app/widgets/drawing/geometry.ts";
import { Zoomed } from "#app/widgets/drawing/Zoomed.tsx";
import { type Palace, spiritsIn, type TaiyiChart } from "#engines/taiyi/index.ts";
import { BoardFrame } from "./BoardFrame.tsx";
import { PalaceButton } from "./PalaceButton.tsx";
import { AROUND, CIRCLES, middleOf, SIDE, STEP, startOf } from "./rings.ts";

const [CENTRE, , , , EDGE] = CIRCLES;
/** Names stand a little farther out than half-way, where a palace has more room. */
const NAMES = 140;

interface TaiyiBoardProps {
  chart: TaiyiChart;
  onTap: (palace: Palace) => unknown;
}

/** The round board: sixteen palaces around the middle. Each is a button, and two fingers bring them near. */
export const TaiyiBoard = observer(function TaiyiBoard({ chart, onTap }: TaiyiBoardProps) {
  const partOf = (palace: Palace) => ({
    palace,
    spirits: spiritsIn(palace, chart),
    onPress: () => onTap(palace),
  });
  // What is hit may be a name or an outline inside a button, so the search climbs to the group
  // that carries the palace. A tap outside any such group does nothing.
  const tap = (part: Element) => {
    const palace = part.closest("[data-palace]")?.getAttribute("data-palace");
    if (palace) onTap(palace as Palace);
  };
  // The view box puts the origin in the centre of the square, so the middle palace stands at 0, 0
  // and the rings are measured from there.
  return (
    <Zoomed width={SIDE} height={SIDE} most={5} onTap={(_, part) => tap(part)}>
      <svg viewBox={`${-SIDE / 2} ${-SIDE / 2} ${SIDE} ${SIDE}`} aria-label={t("太乙盘")}>
        {AROUND.map((palace, place) => (
          <PalaceButton
            key={palace}
            {...partOf(palace)}
            area={sector(startOf(place), startOf(place) + STEP, CENTRE, EDGE)}
            middle={middleOf(place, NAMES)}
          />
        ))}
        <PalaceButton {...partOf("中")} area={sector(0, 360, 0, CENTRE)} middle={{ x: 0, y: 0 }} />
        <BoardFrame />
      </svg>
    </Zoomed>
  );
});
