import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { activeTags, removeTag } from "./DiscoverFilterState.ts";
import styles from "./FilterTags.module.css";

/** What days are sought for; a tap takes it back. */
export const FilterTags = observer(function FilterTags({ calendar }: { calendar: DiscoverCalendarState }) {
  const { filter } = calendar;
  const direction = filter.yiJiType === "yi" ? t("宜") : t("忌");
  return (
    <div className={styles.tags}>
      {activeTags(filter).map((tag) => {
        const label = `${filter.selectedActivities.includes(tag) ? direction : ""}${t(tag)}`;
        return (
          <button
            key={tag}
            type="button"
            className={styles.tag}
            aria-label={t("移除@name", { name: label })}
            onClick={() => calendar.setFilter(removeTag(filter, tag))}
          >
            {label}
            <Icon name="close" size={10} />
          </button>
        );
      })}
    </div>
  );
});
