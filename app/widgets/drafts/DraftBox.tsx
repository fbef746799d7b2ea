import { observer } from "mobx-react-lite";
import type { Draft } from "#app/core/Draft.ts";
import { useAboveKeyboard } from "../useAboveKeyboard.ts";
import { useTyping } from "../useTyping.ts";
import styles from "./DraftBox.module.css";
import { Unsaved } from "./Unsaved.tsx";

interface DraftBoxProps {
  draft: Draft;
  /** What is asked for. */
  label: string;
  hint: string;
  /** So many characters fit in. */
  limit?: number;
  /** So many lines are in sight; longer texts scroll. */
  lines?: number;
}

/** Takes a text of several lines, and saves it by itself. */
export const DraftBox = observer(function DraftBox({ draft, label, hint, limit = 10_000, lines = 3 }: DraftBoxProps) {
  const typing = useTyping(draft.text, (text) => draft.write(text));
  const field = useAboveKeyboard<HTMLTextAreaElement>();
  return (
    <div className={styles.box}>
      <textarea
        ref={field}
        {...typing}
        className={styles.input}
        aria-label={label}
        placeholder={hint}
        maxLength={limit}
        rows={lines}
        onBlur={() => void draft.save()}
      />
      <Unsaved draft={draft} />
    </div>
  );
});
