import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { palaceLetter, palaceTitle } from "../palaceTexts.ts";
import { Explained } from "./Explained.tsx";
import { flowPalaceName } from "./flowPalaceName.tsx";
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
      <div className={styles.times}>{timesOf(cell).map((line) => line && <span key={line}>{line}</span>)}</div>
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
        {relationLabel && <span className={styles.relation}>{tWords(relationLabel)}</span>}
        {monthStemLabel && <span className={styles.month}>{tWords(monthStemLabel)}</span>}
        {flowPalaceName(cell, "hourly")}
        {flowPalaceName(cell, "daily")}
        {flowPalaceName(cell, "monthly")}
      </div>
      <div className={styles.names}>
        {flowPalaceName(cell, "smallLimit", { className: styles.smallLimit })}
        {flowPalaceName(cell, "yearly")}
        {flowPalaceName(cell, "decadal")}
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

/** Ends its line before the first age that has no room. */
const listed = (ages: readonly number[]) => ages.slice(0, 6).join("\u200b,");

/** The ages whose year or small limit comes here; after a decade is chosen its own years. */
function timesOf({ palace, display, decadalSelected, yearlySelected, years }: PalaceCell) {
  if (yearlySelected) return [];
  if (decadalSelected) return years.map(yearAgeText);
  return [
    display.showSanheLiunian && `${t("流年")}:${listed(palace.yearlyAges)}`,
    display.showSanheXiaoxian && `${t("小限")}:${listed(palace.ages)}`,
  ];
}
