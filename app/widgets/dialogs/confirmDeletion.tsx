import { t } from "#app/core/i18n/t.ts";
import { AppDialog } from "./AppDialog.tsx";
import styles from "./confirmDeletion.module.css";

/** Whether the user wants a record to be deleted, or what has this name. `details` say which one, and what it takes. */
export async function confirmDeletion(name?: string, details?: string): Promise<boolean> {
  const question = (
    <p>
      {name === undefined ? t("确认删除此条的记录吗？") : questionAbout(name)}
      {details && <small className={styles.details}>{details}</small>}
    </p>
  );
  return (await AppDialog.show(t("温馨提示"), question, t("删除"))) === true;
}

function questionAbout(name: string) {
  const [before, after] = t("确认删除@name吗？").split("@name");
  return (
    <>
      {before}
      <b className={styles.name}>{name}</b>
      {after}
    </>
  );
}
