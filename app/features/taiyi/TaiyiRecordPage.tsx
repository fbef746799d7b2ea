/*
 * Lists the stored moments and opens one on a tap. HistoryPage gets the requests for listing and
 * deleting from TaiyiApi, and this page adds how a record is named and drawn.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { momentText } from "#app/records/moment/momentText.ts";
import { HistoryPage } from "#app/widgets/pagedList/HistoryPage.tsx";
import type { TaiyiRecord } from "#contract/taiyi.ts";
import { ALGORITHMS, PAN_STYLES } from "#engines/taiyi/index.ts";
import { TaiyiApi } from "./TaiyiApi.ts";
import styles from "./TaiyiRecordPage.module.css";

/**
 * Passes the id alone. Without a method in the address, the detail page charts the moment by the
 * record's own.
 */
const open = (recordId: string) => locator.get(Navigator).push("/taiyi/detail", { parameters: { recordId } });

/** The moments that a member has charted. */
export const TaiyiRecordPage = observer(function TaiyiRecordPage() {
  // The two requests can be handed over as bare functions because they do not use `this`. The text
  // that names a record is built like the time in its row, so both read the same.
  return (
    <HistoryPage
      title={t("太乙神数记录")}
      ask={TaiyiApi.getList}
      delete={TaiyiApi.delete}
      whichOf={({ time, calendarType }) => momentText(time, calendarType)}
    >
      {(record) => (
        <button type="button" className={styles.open} onClick={() => open(record.id)}>
          <RecordLines record={record} />
        </button>
      )}
    </HistoryPage>
  );
});

const RecordLines = observer(function RecordLines({ record }: { record: TaiyiRecord }) {
  const { calendarType, time, panStyle, algorithm } = record;
  return (
    <>
      <span>{`${t("排盘时间")}：${momentText(time, calendarType)}`}</span>
      <span className={styles.method}>
        {`${t("排盘方法")}：${t(PAN_STYLES[panStyle])}（${t(ALGORITHMS[algorithm])}）`}
      </span>
    </>
  );
});
