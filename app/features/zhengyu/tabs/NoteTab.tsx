/*
 * Shows the note of a record, as a plain paragraph within a picture and otherwise as a box to
 * write in with a count above it. Box and count share the one draft in the tab state, so the count
 * follows the typing.
 */
import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { DraftBox } from "#app/widgets/drafts/DraftBox.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { LONGEST_PI_ZHU } from "#contract/ZhengyuArchive.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./NoteTab.module.css";

/** 笔记: what the owner of a record writes beside its chart. */
export const NoteTab = observer(function NoteTab({ tab }: { tab: ZhengyuTabState }) {
  // Read before the early returns, since React needs the same hooks in every render.
  const isInPicture = useContext(InPicture);
  const { note } = tab;
  if (!note) return null;
  if (isInPicture) return <p className={styles.written}>{note.text}</p>;
  return (
    <div className={styles.tab}>
      <header>
        <h3>{t("案例批注")}</h3>
        <span>
          {note.text.length}/{LONGEST_PI_ZHU}
        </span>
      </header>
      <DraftBox draft={note} label={t("案例批注")} hint={t("请输入")} limit={LONGEST_PI_ZHU} lines={4} />
    </div>
  );
});
