/*
 * Explains the marks of the board in two separate legends, one for frames and one for colours, so
 * that the panel can show either without the other.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { MUTAGENS } from "#engines/zuvra/index.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import styles from "./MutagenLegend.module.css";

/** The frames around what palaces transform. */
export const PalaceMutagenLegend = observer(function PalaceMutagenLegend() {
  return (
    <div className={styles.legend}>
      <span className={styles.self}>{t("本宫自化")}</span>
      <span className={styles.opposite}>{t("对宫化入")}</span>
    </div>
  );
});

/** The colours of the four transformations. */
export const MutagenColors = observer(function MutagenColors() {
  // The colours come from ZiweiVisuals and not from the stylesheet, so the legend follows a change
  // made there.
  return (
    <div className={styles.colors}>
      <span>{t("四化颜色")}</span>
      {MUTAGENS.map((mutagen) => (
        <i key={mutagen} style={{ background: ZiweiVisuals.colorOfMutagen(mutagen) }}>
          {t(mutagen)}
        </i>
      ))}
    </div>
  );
});
