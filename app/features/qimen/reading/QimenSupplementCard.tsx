import { observer } from "mobx-react-lite";
import { DetailSupplementRow } from "#app/charts/detail/DetailSupplementRow.tsx";
import { DraftRow } from "#app/charts/detail/DraftRow.tsx";
import { text } from "#app/core/i18n/t.ts";
import { DuanFaRule } from "./DuanFaRule.tsx";
import styles from "./QimenSupplementCard.module.css";
import type { QimenSupplementState } from "./QimenSupplementState.ts";

/** Who asks, about what, by which rules it is read, and a note. */
export const QimenSupplementCard = observer(function QimenSupplementCard({ state }: { state: QimenSupplementState }) {
  const { kept, rules, matter, note } = state;
  return (
    <section className={styles.card} data-key="qimenSupplementCard">
      <DetailSupplementRow label={text("年命")} value={kept.nianMing} valueBold onTap={() => state.chooseNianMing()} />
      <DraftRow kind="matter" draft={matter} />
      <div>
        <DetailSupplementRow
          label={text("断法")}
          value=""
          placeholder={text("请选择")}
          onTap={() => state.pickRules()}
        />
        {rules.length > 0 && (
          <div className={styles.rules}>
            {rules.map((rule) => (
              <DuanFaRule key={rule.id} rule={rule} onDelete={() => state.removeRule(rule)} />
            ))}
          </div>
        )}
      </div>
      <DraftRow kind="note" draft={note} />
    </section>
  );
});
