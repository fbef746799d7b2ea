import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { FunctionalPalace } from "#engines/zuvra/index.ts";
import { Explained } from "./Explained.tsx";
import styles from "./StemBranch.module.css";

/** The stem of a palace above its branch. */
export const StemBranch = observer(function StemBranch({ palace }: { palace: FunctionalPalace }) {
  const { heavenlyStem, earthlyBranch } = palace;
  return (
    <span className={styles.pillar}>
      <span>{t(heavenlyStem)}</span>
      <Explained kind="earthlyBranch" text={earthlyBranch}>
        {t(earthlyBranch)}
      </Explained>
    </span>
  );
});
