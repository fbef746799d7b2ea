import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { QimenDuanFaItemModel } from "#contract/qimen.ts";
import styles from "./DuanFaRule.module.css";

/** A rule that was picked. */
export const DuanFaRule = observer(function DuanFaRule({
  rule,
  onDelete,
}: {
  rule: QimenDuanFaItemModel;
  onDelete: () => unknown;
}) {
  return (
    <article className={styles.rule}>
      <h3>
        {rule.firstLevel}-{rule.secondLevel}
      </h3>
      <button type="button" onClick={onDelete}>
        {t("删除")}
      </button>
      <p>{rule.content}</p>
    </article>
  );
});
