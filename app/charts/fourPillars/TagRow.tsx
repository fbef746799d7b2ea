import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import styles from "./TagRow.module.css";

interface TagRowProps {
  label: string;
  tags: readonly { name: string; onTap?: (() => void) | undefined }[];
}

/** What is said of pillars, as tags beside a label. Long ones take the room of two. */
export const TagRow = observer(function TagRow({ label, tags }: TagRowProps) {
  return (
    <div className={styles.row}>
      <h4 className={styles.label}>{label}</h4>
      <div className={styles.tags}>
        {tags.map(({ name, onTap }, place) => (
          <Tappable
            // biome-ignore lint/suspicious/noArrayIndexKey: a new text takes the place of the old one
            key={place}
            className={styles.tag}
            data-long={name.length > 5}
            data-wide={name.length > 6}
            onTap={onTap}
          >
            {tWords(name)}
          </Tappable>
        ))}
      </div>
    </div>
  );
});
