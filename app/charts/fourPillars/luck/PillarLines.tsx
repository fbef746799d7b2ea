import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import styles from "./PillarLines.module.css";

interface Pillar {
  readonly tianGan: string;
  readonly diZhi: string;
  /** What they are to the day stem. */
  readonly shiShenList: readonly string[];
}

/** The pillar of a period: stem and branch, each with its ten god beside it. */
export const PillarLines = observer(function PillarLines(pillar: Pillar) {
  return pillarLines(pillar);
});

/** The same as a part of another observer. Strips have too many of them to make each a component. */
export function pillarLines({ tianGan, diZhi, shiShenList }: Pillar) {
  const isColoured = locator.get(SettingController).config.dayunLiunianColor === 1;
  const line = (character: string, shiShen = "") => (
    <span className={styles.line} data-coloured={isColoured}>
      <b style={isColoured ? { color: getGanZhiColor(character) } : undefined}>{character}</b>
      {t(shiShen)}
    </span>
  );
  return (
    <>
      {line(tianGan, shiShenList[0])}
      {line(diZhi, shiShenList[1])}
    </>
  );
}
