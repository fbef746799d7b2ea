import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import { LifeEvents } from "./LifeEvents.tsx";
import { NoteForm } from "./NoteForm.tsx";
import { NotePillars } from "./NotePillars.tsx";
import { NoteSkeleton } from "./NoteSkeleton.tsx";
import styles from "./NoteTabPage.module.css";
import type { NoteTabPageState } from "./NoteTabPageState.ts";

/** 笔记: what a member keeps about the person of a record. */
export const NoteTabPage = observer(function NoteTabPage({ tab }: { tab: NoteTabPageState }) {
  const { board, isZiwei } = tab;
  if (!board.chart)
    return board.hasLoaded ? (
      <RetryWidget onRetry={() => tab.load("record")} />
    ) : (
      <NoteSkeleton hasJudgements={!isZiwei} />
    );
  return (
    <div className={styles.page}>
      <div className={styles.cards}>
        <NotePillars {...board.chart} />
        <NoteForm tab={tab} />
        <LifeEvents tab={tab} />
      </div>
      <footer className={styles.foot}>
        <WideButton onTap={() => tab.writeEvent()}>{t("新建人生关键事件")}</WideButton>
      </footer>
    </div>
  );
});
