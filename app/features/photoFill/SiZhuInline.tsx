import { observer } from "mobx-react-lite";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import styles from "./SiZhuInline.module.css";

/** Four pillars side by side, each stem above its branch. */
export const SiZhuInline = observer(({ pillars }: { pillars: readonly string[] }) => (
  <span className={styles.pillars}>
    {pillars.map((pillar, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: pillars keep their places
      <span key={place}>
        <ColoredSigns text={pillar} />
      </span>
    ))}
  </span>
));
