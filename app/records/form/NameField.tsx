import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./ArchiveFormWidget.module.css";

/**
 * The name as it is typed. While an input method still turns letters into characters, only the field knows them: a name
 * that is cut to its length in the middle of that would lose what is being typed.
 */
export const NameField = observer(function NameField({
  name,
  onChange,
}: {
  name: string;
  onChange: (name: string) => void;
}) {
  const [draft, setDraft] = useState<string>();
  return (
    <label className={styles.row}>
      <span className={styles.label}>{t("姓名")}</span>
      <input
        className={styles.name}
        value={draft ?? name}
        onChange={({ target, nativeEvent }) =>
          ((nativeEvent as InputEvent).isComposing ? setDraft : onChange)(target.value)
        }
        onCompositionEnd={({ currentTarget }) => {
          setDraft(undefined);
          onChange(currentTarget.value);
        }}
        placeholder={t("请输入姓名")}
        autoComplete="off"
        enterKeyHint="done"
        onKeyDown={({ key, currentTarget, nativeEvent }) =>
          key === "Enter" && !nativeEvent.isComposing && currentTarget.blur()
        }
      />
    </label>
  );
});
