import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { usePageState } from "#app/core/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { FitText } from "#app/widgets/FitText.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { PagedListView } from "#app/widgets/pagedList/PagedListView.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { birthOfSlot, type QimenRecordArchive, type QimenRecordItem } from "#contract/qimen.ts";
import { description } from "#engines/qimen/index.ts";
import { QimenApi } from "./QimenApi.ts";
import styles from "./QimenRecordPage.module.css";

const PAGE = 15;

/** The questions that a member has put to Qimen. */
export const QimenRecordPage = observer(function QimenRecordPage() {
  const list = usePageState(() => new PagedList(QimenApi.getQimenList, PAGE));
  const open = async ({ id: recordId }: QimenRecordItem, { archiveId }: QimenRecordArchive) => {
    await locator.get(Navigator).push("/qimen", { parameters: { recordId, archiveId } });
    await list.refresh();
  };
  const remove = async (record: QimenRecordItem) => {
    if (await confirmDeletion()) await list.remove(record, () => QimenApi.deleteQimen(record.id));
  };
  return (
    <PageScaffold title={t("奇门遁甲记录")}>
      <PagedListView list={list} emptyText={t("暂无记录")} placeholder={<Placeholder />}>
        {(record) => (
          <div className={styles.record}>
            {record.archives.map((slot, place) => (
              <button key={slot.archiveId} type="button" className={styles.slot} onClick={() => open(record, slot)}>
                <SlotLine slot={slot} place={place} />
              </button>
            ))}
            <button type="button" className={styles.delete} aria-label={t("删除")} onClick={() => remove(record)}>
              <AppImage src="assets/images/hepan/hepanjilu_shanchu_icon.png" width={16} height={16} />
            </button>
          </div>
        )}
      </PagedListView>
    </PageScaffold>
  );
});

/** 时1：公历2024-02-04 16:35 拆补转盘-阳八 */
const SlotLine = observer(function SlotLine({ slot, place }: { slot: QimenRecordArchive; place: number }) {
  const settings = locator.get(SettingController).config;
  const calendar = slot.calendarType === 1 ? t("农历") : t("公历");
  return (
    <FitText align="left">
      {t("时@n：", { n: place + 1 })}
      {calendar}
      {tWords(slot.birthTime)}
      <span className={styles.description}>{tWords(description(birthOfSlot(slot), slot, settings))}</span>
    </FitText>
  );
});

const Placeholder = () => (
  <div className={styles.placeholder}>
    {Array.from({ length: 8 }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: rows are all alike
      <SkeletonLoader key={place} height={48} borderRadius={4} />
    ))}
  </div>
);
