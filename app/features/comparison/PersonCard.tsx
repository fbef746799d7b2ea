import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import { t } from "#app/core/i18n/t.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import styles from "./PersonCard.module.css";

interface PersonCardProps {
  name: string;
  /** 0 male, 1 female. */
  gender: number;
  /** The birth in words. */
  birth: string;
  /** From the year on, as far as they are known. */
  stems: readonly string[];
  branches: readonly string[];
  /** What can be done with them. */
  children?: ReactNode;
}

const PLACES = [0, 1, 2, 3];

/** One of those who are compared, with their four pillars. */
export const PersonCard = observer(function PersonCard(props: PersonCardProps) {
  const { name, gender, birth, stems, branches, children } = props;
  return (
    <article className={styles.card}>
      <header className={styles.head}>
        <h3>
          <span>{name || "—"}</span> {gender === 1 ? t("女") : t("男")}
        </h3>
        <p>
          <FitText align="left">{birth || "—"}</FitText>
        </p>
        {children}
      </header>
      <div className={styles.pillars}>
        {PLACES.map((place) => (
          <span key={place}>
            <ColoredSigns text={(stems[place] ?? "-") + (branches[place] ?? "-")} />
          </span>
        ))}
      </div>
    </article>
  );
});
