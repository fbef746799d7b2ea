import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { palaceTitle } from "../palaceTexts.ts";
import { Explained } from "./Explained.tsx";
import styles from "./FeixingFooter.module.css";
import { flowPalaceName } from "./flowPalaceName.tsx";
import type { PalaceCell } from "./palaceCells.ts";
import { StemBranch } from "./StemBranch.tsx";
import { yearAgeText } from "./yearAgeText.ts";

/** The lower part of a palace in 飞星: a year at the left, the palace at the right. */
export const FeixingFooter = observer(function FeixingFooter({ cell }: { cell: PalaceCell }) {
  const { palace, feixingFooterYear: year, years, decadalSelected, yearlySelected, monthStemLabel } = cell;
  const [overlay] = years;
  return (
    <footer className={styles.footer}>
      <div className={styles.year}>
        {!yearlySelected && year && (
          <>
            <span>{`${year.age}${t("岁")}`}</span>
            <span>{`${year.year}${t("年")}`}</span>
          </>
        )}
        {monthStemLabel && <span className={styles.month}>{tWords(monthStemLabel)}</span>}
        {flowPalaceName(cell, "yearly")}
        {flowPalaceName(cell, "decadal")}
      </div>
      <div className={styles.palace}>
        <span className={styles.range}>{palace.decadalRange.join("-")}</span>
        {decadalSelected && !yearlySelected && overlay && (
          <span className={styles.yearAge}>{yearAgeText(overlay)}</span>
        )}
        <Explained kind="palaceName" text={palaceTitle(palace.name)} className={styles.name}>
          {t(palace.name)}
        </Explained>
      </div>
      <StemBranch palace={palace} />
    </footer>
  );
});
