import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { palaceTitle } from "../palaceTexts.ts";
import { Explained } from "./Explained.tsx";
import { flowPalaceName } from "./flowPalaceName.tsx";
import type { PalaceCell } from "./palaceCells.ts";
import styles from "./SihuaFooter.module.css";
import { StemBranch } from "./StemBranch.tsx";
import { yearAgeText } from "./yearAgeText.ts";

/** The lower part of a palace in 四化: a year above a frame with the palace and its decade. */
export const SihuaFooter = observer(function SihuaFooter({ cell }: { cell: PalaceCell }) {
  const { palace, display, yearlySelected, years } = cell;
  const [year] = years;
  return (
    <footer className={styles.footer}>
      <div className={styles.year}>
        {display.showSihuaLiunianXusui &&
          (yearlySelected ? flowPalaceName(cell, "yearly", { color: "inherit" }) : year && yearAgeText(year))}
      </div>
      <div className={styles.frame}>
        <StemBranch palace={palace} />
        <div className={styles.decade}>
          <span>{flowPalaceName(cell, "decadal", { color: "inherit" })}</span>
          <span>{palace.decadalRange.join("-")}</span>
        </div>
        <Explained kind="palaceName" text={palaceTitle(palace.name)} className={styles.name}>
          {t(palace.name)}
        </Explained>
      </div>
    </footer>
  );
});
