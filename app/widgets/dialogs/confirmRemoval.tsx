import { t } from "#app/core/i18n/t.ts";
import { AppDialog } from "./AppDialog.tsx";
import styles from "./confirmRemoval.module.css";

/** Whether the user wants what has this name to be deleted. */
export async function confirmRemoval(name: string): Promise<boolean> {
  const [before, after] = t("确认删除@name吗？").split("@name");
  const question = (
    <p>
      {before}
      <b className={styles.name}>{name}</b>
      {after}
    </p>
  );
  return (await AppDialog.show(t("温馨提示"), question, t("删除"))) === true;
}
