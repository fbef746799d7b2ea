/*
 * Edits the two drafts of a composite's notes. A tap on a type goes through the state, which
 * writes and saves it at once, or clears it if it was already chosen. The comment is written in
 * its DraftBox, and the state also saves it when a tab is selected.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { DraftBox } from "#app/widgets/drafts/DraftBox.tsx";
import { Unsaved } from "#app/widgets/drafts/Unsaved.tsx";
import type { CompositePageState, Notes } from "./CompositePageState.ts";
import styles from "./HepanNotesTab.module.css";

/** What the owner of a composite makes of it. */
export const HepanNotesTab = observer(function HepanNotesTab({
  state,
  notes,
}: {
  state: CompositePageState;
  notes: Notes;
}) {
  return (
    <div className={styles.notes}>
      <h3>{t("合盘总评")}</h3>
      <Chips
        options={state.types}
        value={notes.type.text}
        onSelect={(type) => state.chooseType(type)}
        columns={4}
        look="tile"
      />
      <Unsaved draft={notes.type} />
      <h3>{t("总评详述")}</h3>
      <DraftBox draft={notes.comment} label={t("总评详述")} hint={t("请输入")} />
    </div>
  );
});
