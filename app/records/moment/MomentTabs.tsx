import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import styles from "./MomentTabs.module.css";

interface MomentTabsProps<Moment> {
  /** Begins the names of the buttons: "qimen" makes qimenTimeTab_0. */
  name: string;
  moments: readonly Moment[];
  active: Moment;
  /** Whether what is below it is scrolled, so that the bar casts a shadow. */
  isRaised?: boolean;
  onSelect: (moment: Moment) => void;
  /** The first moment stays. */
  onRemove: (moment: Moment) => void;
  /** Missing when there is no place for another one. */
  onAdd: ((button: Element) => void) | undefined;
}

/** 时间1 … 新增: up to three moments side by side. */
export const MomentTabs = observer(function MomentTabs<Moment>(props: MomentTabsProps<Moment>) {
  const { name, moments, active, isRaised = false, onSelect, onRemove, onAdd } = props;
  return (
    <nav className={styles.tabs} data-raised={isRaised}>
      {moments.map((moment, place) => {
        const title = t("时间@n", { n: place + 1 });
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
          <div key={place} className={styles.tab} data-active={moment === active}>
            <button
              type="button"
              data-key={`${name}TimeTab_${place}`}
              aria-current={moment === active}
              onClick={() => onSelect(moment)}
            >
              {title}
            </button>
            {place > 0 && (
              <button
                type="button"
                className={styles.close}
                data-key={`${name}CloseTimeTab_${place}`}
                aria-label={`${t("删除")} ${title}`}
                onClick={() => onRemove(moment)}
              >
                <Icon name="close" size={12} />
              </button>
            )}
          </div>
        );
      })}
      {onAdd && (
        <button
          type="button"
          className={styles.tab}
          data-key={`${name}AddTimeTab`}
          onClick={({ currentTarget }) => onAdd(currentTarget)}
        >
          {t("新增")}
        </button>
      )}
    </nav>
  );
}) as <Moment>(props: MomentTabsProps<Moment>) => ReactNode;
