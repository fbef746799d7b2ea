/*
 * Lets people collect stems and branches, one tap at a time or from a panel of combinations, and
 * keeps them as a comma-joined list under the `ganzhi` key of the search filter. There is no local
 * copy: the chosen characters are split out of the filter at each render, and every change writes
 * a whole new list back. Repeats are allowed and count, so characters are appended and removed by
 * position instead of toggled.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import { choicesIn, withChoices } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import styles from "./GanZhiFilter.module.css";
import { showGanZhiCombinations } from "./showGanZhiCombinations.tsx";

/** So many characters can be asked for. */
const MOST_SIGNS = 22;

/** Characters that a chart must have, each as often as it is listed. */
export const GanZhiFilter = observer(function GanZhiFilter({ search }: { search: ArchiveSearch }) {
  // A filter of "甲,甲,子" gives three entries here, and the two 甲 stay separate.
  const chosen = choicesIn(search.filter, "ganzhi");
  // Replaces the whole list; an empty one joins to an empty text, which takes the key out of the
  // filter.
  const change = (signs: readonly string[]) => search.setFilter(withChoices(search.filter, "ganzhi", signs));
  const combine = async () => {
    const signs = await showGanZhiCombinations();
    // Leaving the panel yields nothing and keeps the old list, while confirming without a choice
    // yields an empty array, which is truthy and so clears it. A combination replaces the
    // characters chosen before and does not add to them.
    if (signs) change(signs);
  };
  return (
    <FilterSection
      title={t("干支")}
      link={
        <button type="button" className={styles.link} onClick={combine}>
          {t("通过干支组合选择")}
        </button>
      }
    >
      {chosen.length > 0 && (
        <ul className={styles.signs}>
          {chosen.map((sign, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same character may stand there twice
            <li key={place} className={styles.chosen}>
              {sign}
              <button
                type="button"
                aria-label={t("删除@name", { name: sign })}
                onClick={() => change(chosen.toSpliced(place, 1))}
              >
                <AppImage src="assets/icons/shanchuhong_icon.png" width={16} height={16} />
              </button>
            </li>
          ))}
        </ul>
      )}
      {[HeavenStem.names, EarthBranch.names].map((signs) => (
        <div key={signs.length} className={styles.signs}>
          {signs.map((sign) => (
            <button
              key={sign}
              type="button"
              className={styles.sign}
              disabled={chosen.length >= MOST_SIGNS}
              onClick={() => change([...chosen, sign])}
            >
              {sign}
            </button>
          ))}
        </div>
      ))}
    </FilterSection>
  );
});
