import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { HistoryPage } from "#app/widgets/pagedList/HistoryPage.tsx";
import type { ComparisonRecord } from "#contract/comparison.ts";
import { ComparisonApi } from "../ComparisonApi.ts";
import { questionTitle } from "../questionTitle.ts";
import type { Twin } from "../twins.ts";
import styles from "./RecordsPage.module.css";

/** What was compared, the last first. */
export const RecordsPage = observer(({ twin }: { twin: Twin }) => (
  <HistoryPage
    title={t(twin.recordsTitle)}
    ask={(pageNum, pageSize) => ComparisonApi.getList(twin.kind, pageNum, pageSize)}
    delete={(id) => ComparisonApi.delete(twin.kind, id)}
    nameOf={(item) => t("@name的记录", { name: nameOf(twin, item) })}
    whichOf={(item) => headingOf(twin, item)}
    isTall
    deleteText={twin.kind === "multi" ? t("删除") : undefined}
  >
    {(item) => <Opener twin={twin} item={item} />}
  </HistoryPage>
));

const Opener = observer(function Opener({ twin, item }: { twin: Twin; item: ComparisonRecord }) {
  const open = () => locator.get(Navigator).push(twin.info, { parameters: { [twin.idName]: item.id } });
  return (
    <button type="button" className={styles.open} onClick={open}>
      <strong>{headingOf(twin, item)}</strong>
      <span className={styles.names}>
        {item.archiveDetailList
          .filter(({ name }) => name)
          .map(({ name, gender }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two people may have the same name
            <span key={place} data-gender={gender}>
              {name}
            </span>
          ))}
      </span>
    </button>
  );
});

const headingOf = ({ kind }: Twin, { questionType, createTime }: ComparisonRecord) =>
  kind === "hepan" ? questionTitle(questionType) : createTime.slice(0, 16);

/** 甲合乙 for a composite, 甲、乙、丙 for charts side by side; without any name what it is. */
function nameOf({ kind, title }: Twin, { archiveDetailList, questionType }: ComparisonRecord): string {
  const names = archiveDetailList.flatMap(({ name }) => name || []);
  if (!names.length) return kind === "hepan" ? questionTitle(questionType) : t(title);
  return kind === "hepan" ? names.slice(0, 2).join(t("合")) : names.join("、");
}
