import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { usePageState } from "#app/core/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { PagedListView } from "#app/widgets/pagedList/PagedListView.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { ComparisonRecord } from "#contract/comparison.ts";
import { ComparisonApi } from "../ComparisonApi.ts";
import { questionTitle } from "../questionTitle.ts";
import type { Twin } from "../twins.ts";
import styles from "./RecordsPage.module.css";

const PAGE = 15;

/** What was compared, the last first. */
export const RecordsPage = observer(function RecordsPage({ twin }: { twin: Twin }) {
  const { kind } = twin;
  const list = usePageState(
    () => new PagedList((pageNum, pageSize) => ComparisonApi.getList(kind, pageNum, pageSize), PAGE),
  );
  const remove = async (item: ComparisonRecord) => {
    if (await confirmDeletion(t("@name的记录", { name: nameOf(twin, item) })))
      await list.remove(item, () => ComparisonApi.delete(kind, item.id));
  };
  return (
    <PageScaffold title={t(twin.recordsTitle)}>
      <PagedListView list={list} emptyText={t("暂无记录")} placeholder={<Placeholder />}>
        {(item) => <RecordRow twin={twin} item={item} onDelete={() => remove(item)} />}
      </PagedListView>
    </PageScaffold>
  );
});

interface RecordRowProps {
  twin: Twin;
  item: ComparisonRecord;
  onDelete: () => void;
}

const RecordRow = observer(function RecordRow({ twin, item, onDelete }: RecordRowProps) {
  const open = () => locator.get(Navigator).push(twin.info, { parameters: { [twin.idName]: item.id } });
  return (
    <article className={styles.record}>
      <button type="button" className={styles.open} onClick={open}>
        <strong>{twin.kind === "hepan" ? questionTitle(item.questionType) : item.createTime.slice(0, 16)}</strong>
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
      <button type="button" className={styles.delete} aria-label={t("删除")} onClick={onDelete}>
        {twin.kind === "hepan" ? (
          <AppImage src="assets/images/hepan/hepanjilu_shanchu_icon.png" width={16} height={16} />
        ) : (
          t("删除")
        )}
      </button>
    </article>
  );
});

/** 甲合乙 for a composite, 甲、乙、丙 for charts side by side; without any name what it is. */
function nameOf({ kind, title }: Twin, { archiveDetailList, questionType }: ComparisonRecord): string {
  const names = archiveDetailList.flatMap(({ name }) => name || []);
  if (!names.length) return kind === "hepan" ? questionTitle(questionType) : t(title);
  return kind === "hepan" ? names.slice(0, 2).join(t("合")) : names.join("、");
}

const Placeholder = () => (
  <div className={styles.placeholder}>
    {Array.from({ length: 8 }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: rows are all alike
      <SkeletonLoader key={place} height={56} borderRadius={4} />
    ))}
  </div>
);
