import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { DA_XIAN, DA_YUN, LIU_NIAN, type LifeEvent } from "#contract/notes.ts";
import styles from "./LifeEvents.module.css";
import type { NoteTabPageState } from "./NoteTabPageState.ts";

/** 人生关键事件, by year. */
export const LifeEvents = observer(function LifeEvents({ tab }: { tab: NoteTabPageState }) {
  const { chart: events, hasFailed } = tab.events;
  return (
    <section className={styles.card} aria-busy={!tab.events.hasLoaded}>
      <h3 className={styles.title}>{t("人生关键事件")}</h3>
      {hasFailed && (
        // As high as what it stands in, it would reach out of a card with a title.
        <div>
          <RetryWidget onRetry={() => tab.loadEvents()} />
        </div>
      )}
      {events?.length === 0 && <p className={styles.empty}>{t("暂未创建关键事件")}</p>}
      {!hasFailed && events && events.length > 0 && (
        <ul className={styles.events}>
          {events.map((event) => (
            <Event key={event.id} tab={tab} event={event} />
          ))}
        </ul>
      )}
    </section>
  );
});

const Event = observer(function Event({ tab, event }: { tab: NoteTabPageState; event: LifeEvent }) {
  const { year, yearType, type, content } = event;
  const isPeriod = yearType !== LIU_NIAN;
  const look = isPeriod ? "2" : "";
  return (
    <li className={styles.event} data-period={isPeriod}>
      <div className={styles.line}>
        <span>{year}</span>
        <span>{pillarOf(event)}</span>
        <span className={styles.type}>{t(type)}</span>
        <button type="button" data-key="delete" aria-label={t("删除")} onClick={() => tab.deleteEvent(event)}>
          <AppImage src={`assets/images/liutong/note_del${look}.png`} width={20} height={20} />
        </button>
        <button type="button" data-key="edit" aria-label={t("编辑")} onClick={() => tab.writeEvent(event)}>
          <AppImage src={`assets/images/liutong/note_edit${look}.png`} width={20} height={20} />
        </button>
      </div>
      {content.trim() && <p className={styles.content}>{content.trim()}</p>}
    </li>
  );
});

/** 甲子年, 甲子运, 甲子限; 小运 and 童限 stand alone. */
function pillarOf({ ganZhi, yearType }: LifeEvent): string {
  if (ganZhi === "小运" || ganZhi === "童限") return t(ganZhi);
  const kinds: Record<number, string> = { [LIU_NIAN]: t("年"), [DA_YUN]: t("运"), [DA_XIAN]: t("限") };
  return ganZhi + (kinds[yearType] ?? "");
}
