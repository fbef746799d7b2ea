import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { palaceLetter, palaceTitle } from "../palaceTexts.ts";
import { Explained } from "./Explained.tsx";
import { FlowPalaceName } from "./FlowPalaceName.tsx";
import type { PalaceCell } from "./palaceCells.ts";
import styles from "./SanheFooter.module.css";
import { StemBranch } from "./StemBranch.tsx";
import { yearAgeText } from "./yearAgeText.ts";

/** The lower part of a palace in 三合: times and gods at the left, names in the middle, stem and branch at the right. */
export const SanheFooter = observer(function SanheFooter({ cell }: { cell: PalaceCell }) {
  const { palace, decadalInEffect, relationLabel, monthStemLabel, changshengText } = cell;
  const isBody = decadalInEffect && palace.isBodyPalace;
  return (
    <footer className={styles.footer}>
      <Times cell={cell} />
      <div className={styles.gods}>
        <Explained kind="boShi12" text={cell.boShiText}>
          {t(cell.boShiText)}
        </Explained>
        {!decadalInEffect && <span className={styles.range}>{palace.decadalRange.join("-")}</span>}
        <Explained kind="jiangQian12" text={cell.jiangQianText}>
          {t(cell.jiangQianText)}
        </Explained>
        <Explained kind="suiQian12" text={cell.suiQianText}>
          {t(cell.suiQianText)}
        </Explained>
      </div>
      <div className={styles.relations}>
        <span className={styles.samples} aria-hidden>
          {t("命之迁")}
          <br />
          {t("甲月命")}
        </span>
        {relationLabel && <span className={styles.relation}>{tWords(relationLabel)}</span>}
        {monthStemLabel && <span className={styles.month}>{t(monthStemLabel)}</span>}
        <FlowPalaceName cell={cell} layer="hourly" />
        <FlowPalaceName cell={cell} layer="daily" />
        <FlowPalaceName cell={cell} layer="monthly" />
      </div>
      <div className={styles.names}>
        <FlowPalaceName cell={cell} layer="smallLimit" className={styles.smallLimit} />
        <FlowPalaceName cell={cell} layer="yearly" />
        <FlowPalaceName cell={cell} layer="decadal" />
        <Explained kind="palaceName" text={palaceTitle(palace.name)} className={styles.name}>
          {isBody ? `${t(palaceLetter(palace.name))}|${t("身")}` : t(palace.name)}
        </Explained>
      </div>
      <div className={styles.pillar}>
        {changshengText && (
          <Explained kind="changShen12" text={changshengText} className={styles.changsheng}>
            {t(changshengText)}
          </Explained>
        )}
        <StemBranch palace={palace} />
      </div>
    </footer>
  );
});

/** The ages whose year or small limit comes here; after a decade is chosen its own years. */
const Times = observer(function Times({ cell }: { cell: PalaceCell }) {
  const { palace, display, decadalSelected, yearlySelected, years } = cell;
  if (yearlySelected) return null;
  const lines = decadalSelected
    ? years.map(yearAgeText)
    : [
        display.showSanheLiunian && `${t("流年")}:${palace.yearlyAges.slice(0, 6).join()}`,
        display.showSanheXiaoxian && `${t("小限")}:${palace.ages.slice(0, 6).join()}`,
      ];
  return <div className={styles.times}>{lines.map((line) => line && <span key={line}>{line}</span>)}</div>;
});
