import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import styles from "./PillarLines.module.css";

interface PillarLinesProps {
  tianGan: string;
  diZhi: string;
  /** What they are to the day stem. */
  shiShenList: readonly string[];
}

/** The pillar of a period: stem and branch, each with its ten god beside it. */
export const PillarLines = observer(function PillarLines({ tianGan, diZhi, shiShenList }: PillarLinesProps) {
  const isColoured = locator.get(SettingController).config.dayunLiunianColor === 1;
  return [tianGan, diZhi].map((character, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: stem and branch
    <span key={place} className={styles.line} data-coloured={isColoured}>
      <span style={isColoured ? { color: getGanZhiColor(character) } : undefined}>{character}</span>
      {t(shiShenList[place] ?? "")}
    </span>
  ));
});
