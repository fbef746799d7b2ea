import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import type { HanziWuxingVo } from "#contract/archiveInfo.ts";
import styles from "./NameWithElements.module.css";

const ideograph = /[\u4e00-\u9fff]/;
const elementOf = ({ text, wuxing }: HanziWuxingVo) => (ideograph.test(text) ? (wuxing?.trim() ?? "") : "");

/** Whether the elements of a name are known and say something: those of a Latin name do not. */
export const showsElements = (name: string, characters: readonly HanziWuxingVo[]) =>
  ideograph.test(name) && characters.some(elementOf);

/** A name with the element of each character below it. */
export const NameWithElements = observer(function NameWithElements({
  characters,
  isHidden,
}: {
  characters: readonly HanziWuxingVo[];
  isHidden: boolean;
}) {
  return (
    <span className={styles.name}>
      {characters.map((character, place) => {
        const element = elementOf(character);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a name may hold a character twice
          <span key={place} className={styles.character} data-element={Boolean(element)}>
            {isHidden ? "*" : character.text}
            {element && (
              <span className={styles.element} style={{ background: isHidden ? undefined : getWxColor(element) }}>
                {!isHidden && t(element)}
              </span>
            )}
          </span>
        );
      })}
    </span>
  );
});
