/*
 * Sets two people side by side for one section, a row for each dimension, with their relations in
 * the middle column. The cells depend on one order: textList[0] belongs to the first of
 * archiveList and textList[1] to the second.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import type { HepanDetailVo, Section } from "#contract/comparison.ts";
import styles from "./CompositeTable.module.css";
import { Sign } from "./Sign.tsx";

/** What two people are to each other in the dimensions of one section. */
export const CompositeTable = observer(function CompositeTable({
  section,
  composite,
}: {
  section: Section;
  composite: HepanDetailVo;
}) {
  // Further people would be dropped silently; Comparisons uses this table for exactly two.
  const [left, right] = composite.archiveList;
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <th>{t(section.title)}</th>
          <th>{left?.name || "—"}</th>
          <th>{t("说明")}</th>
          <th>{right?.name || "—"}</th>
        </tr>
      </thead>
      <tbody>
        {section.dimensions.map(([dimension, label]) => {
          const { textList, relationVoList } = composite[dimension];
          // Two relations become one text joined by "、". An empty list gives "", which the cell
          // shows as a dash.
          const relations = relationVoList.map(({ relation }) => tWords(relation)).join("、");
          return (
            <tr key={dimension}>
              <th scope="row">{t(label)}</th>
              <td>
                <Sign text={textList[0]} />
              </td>
              <td>
                <FitText>{relations || "—"}</FitText>
              </td>
              <td>
                <Sign text={textList[1]} />
              </td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
});
