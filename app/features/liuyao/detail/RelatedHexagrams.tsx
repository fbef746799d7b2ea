import { observer } from "mobx-react-lite";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { HEXAGRAMS, TRIGRAMS } from "#engines/liuyao/index.ts";
import styles from "./RelatedHexagrams.module.css";

const labels = [text("本卦"), text("互卦"), text("变卦"), text("错卦"), text("综卦")];

/** The hexagrams that follow from the cast one, each trigram in the colour of its element. */
export const RelatedHexagrams = observer(function RelatedHexagrams({ codes }: { codes: readonly string[] }) {
  return (
    <ul className={styles.related} data-key="liuyaoRelatedHexagrams">
      {codes.map((code, place) => (
        <li key={labels[place]}>
          <span className={styles.label}>{t(labels[place] ?? "")}</span>
          <span className={styles.lines}>
            {[5, 4, 3, 2, 1, 0].map((line) => {
              const trigram = TRIGRAMS.get(line < 3 ? code.slice(0, 3) : code.slice(3));
              return (
                <LiuyaoLineStroke
                  key={line}
                  yang={code[line] === "0"}
                  color={getWxColor(trigram?.element ?? "")}
                  gap={3}
                />
              );
            })}
          </span>
          <FitText>{t(HEXAGRAMS.get(code) ?? "")}</FitText>
        </li>
      ))}
    </ul>
  );
});
