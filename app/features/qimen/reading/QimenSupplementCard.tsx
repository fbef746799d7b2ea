import { observer } from "mobx-react-lite";
import { DetailSupplementRow } from "#app/charts/detail/DetailSupplementRow.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { DuanFaRule } from "./DuanFaRule.tsx";
import styles from "./QimenSupplementCard.module.css";
import type { QimenSupplementState } from "./QimenSupplementState.ts";

/** Who asks, about what, by which rules it is read, and a note. */
export const QimenSupplementCard = observer(function QimenSupplementCard({ state }: { state: QimenSupplementState }) {
  const { kept, rules, note, unsavedNote } = state;
  return (
    <section className={styles.card} data-key="qimenSupplementCard">
      <DetailSupplementRow label={text("年命")} value={kept.nianMing} valueBold onTap={() => state.chooseNianMing()} />
      <DetailSupplementRow label={text("事项")} value={kept.shiXiang} onTap={() => state.writeMatter()} />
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
      <div>
        <DetailSupplementRow label={text("笔记")} value={note} onTap={() => state.writeNote()} />
        {unsavedNote !== undefined && (
          <p className={styles.unsaved} role="alert">
            {t("笔记尚未保存")}
            <button type="button" data-key="retry" onClick={() => state.saveNote()}>
              {t("重试")}
            </button>
          </p>
        )}
      </div>
    </section>
  );
});
