import { observer } from "mobx-react-lite";
import { Fragment } from "react";
import { FailedReload } from "#app/charts/detail/FailedReload.tsx";
import { t } from "#app/core/i18n/t.ts";
import { Unsaved } from "#app/widgets/drafts/Unsaved.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import styles from "./NoteForm.module.css";
import { NoteJudgements } from "./NoteJudgements.tsx";
import { NoteRow } from "./NoteRow.tsx";
import type { NoteTabPageState } from "./NoteTabPageState.ts";
import { noteFields } from "./noteFields.ts";

/** The judgements of the chart and the notes about its person; below a Ziwei chart the notes alone. */
export const NoteForm = observer(function NoteForm({ tab }: { tab: NoteTabPageState }) {
  const { form, isZiwei, isExpanded, notes } = tab;
  if (!form.chart)
    return (
      <section className={styles.card} aria-label={t("笔记")} aria-busy={!form.hasLoaded}>
        {form.hasLoaded && <RetryWidget onRetry={() => tab.loadForm()} />}
      </section>
    );
  const isOpen = isZiwei || isExpanded;
  const toggle = () => {
    tab.isExpanded = !isExpanded;
  };
  return (
    <section className={styles.card} aria-label={t("笔记")}>
      {form.hasFailed && <FailedReload onRetry={() => tab.loadForm()} />}
      {!isZiwei && <NoteJudgements record={tab.record} judged={form.chart} />}
      <div className={styles.notes} data-open={isOpen} inert={!isOpen}>
        <div>
          {noteFields.map(({ key, ...field }) => (
            <Fragment key={key}>
              <NoteRow {...field} value={tab.noteIn(key)} onTap={() => tab.pick(key)} />
              {notes[key] && <Unsaved draft={notes[key]} />}
            </Fragment>
          ))}
        </div>
      </div>
      {!isZiwei && (
        <button type="button" className={styles.toggle} data-key="expand" aria-expanded={isExpanded} onClick={toggle}>
          {isExpanded ? t("收起其他信息") : t("展开其他信息")}
        </button>
      )}
    </section>
  );
});
