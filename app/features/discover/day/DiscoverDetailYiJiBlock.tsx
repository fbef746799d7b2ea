import { observer } from "mobx-react-lite";
import { shownWords } from "#app/charts/almanac/shownWords.ts";
import { YiJiBadge } from "#app/charts/almanac/YiJiBadge.tsx";
import type { DiscoverDayYiJi } from "#engines/days/index.ts";
import styles from "./DiscoverDetailYiJiBlock.module.css";

/** All that a day or an hour suits, and all that it does not. */
export const DiscoverDetailYiJiBlock = observer(({ yiJi }: { yiJi: DiscoverDayYiJi | undefined }) => (
  <div className={styles.block}>
    <p className={styles.yi}>
      <YiJiBadge kind="yi" />
      <span>{shownWords(yiJi?.yi)}</span>
    </p>
    <p className={styles.ji}>
      <YiJiBadge kind="ji" />
      <span>{shownWords(yiJi?.ji)}</span>
    </p>
  </div>
));
