/*
 * Renders a list with a button for each shown star that STARS names, then one for each of HOUSES,
 * and hands a press to `onTap`. It keeps no state: the buttons follow from `shown` alone. Degrees
 * are cut down, not rounded, so 29.8 reads as 29.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { FULL_NAMES, HOUSES, STARS, type StarName } from "#engines/zhengyu/index.ts";
import { houseTitle } from "../explain/neighbours.ts";
import { hasFlowStars, type ShownWheel } from "./ShownWheel.ts";
import type { Tapped } from "./tapOn.ts";
import styles from "./WheelInWords.module.css";

interface WheelInWordsProps {
  shown: ShownWheel;
  onTap: (tapped: Tapped) => void;
}

/** The wheel for keyboards and screen readers: what can be tapped there, as buttons. */
export const WheelInWords = observer(function WheelInWords({ shown, onTap }: WheelInWordsProps) {
  // The flag picks the stars and also goes along with the tap, because a star of the same name can
  // belong to the birth or to the later moment. In 关怀模式 it is false even when `showsFlow` is set.
  const ofFlow = hasFlowStars(shown);
  const { stars } = ofFlow ? shown.flow : shown.chart;
  return (
    <ul className={styles.list} aria-label={t("星盘")}>
      {stars
        .filter(({ name }) => STARS.some((star: StarName) => star === name))
        .map(({ name, palace, inPalace, house }) => (
          <li key={name}>
            <button type="button" onClick={() => onTap({ star: name, ofFlow })}>
              {t("@star，@palace宫@degree度，@house", {
                star: t(FULL_NAMES[name]),
                palace,
                degree: Math.floor(inPalace),
                house: houseTitle(house),
              })}
            </button>
          </li>
        ))}
      {HOUSES.map((house) => (
        <li key={house}>
          <button type="button" onClick={() => onTap({ house })}>
            {houseTitle(house)}
          </button>
        </li>
      ))}
    </ul>
  );
});
