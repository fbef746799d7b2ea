import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { useCentred } from "#app/widgets/choices/useCentred.ts";
import { LAYER_LETTERS, PALACE_LETTERS, PALACE_TITLES } from "#engines/zuvra/index.ts";
import styles from "./PalaceNameTabs.module.css";
import type { ReadingState } from "./ReadingState.ts";

/** The palaces by their names in the layer that is read: 兄弟宫, 大兄 or 年兄. */
export const PalaceNameTabs = observer(function PalaceNameTabs({ reading }: { reading: ReadingState }) {
  const { layer, tabIndex } = reading;
  const strip = useCentred(tabIndex);
  const names = layer === "natal" ? PALACE_TITLES : PALACE_LETTERS.map((letter) => LAYER_LETTERS[layer] + letter);
  return (
    <div ref={strip} role="tablist" className={styles.tabs}>
      {names.map((name, index) => (
        <button
          key={name}
          type="button"
          role="tab"
          aria-selected={index === tabIndex}
          onClick={() => reading.selectTab(index)}
        >
          {tWords(name)}
        </button>
      ))}
    </div>
  );
});
