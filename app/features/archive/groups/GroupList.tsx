import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { TagItem } from "#contract/groups.ts";
import styles from "./GroupList.module.css";
import type { GroupsState } from "./GroupsState.ts";

/** All groups, or why there are none to see. */
export const GroupList = observer(function GroupList(props: {
  state: GroupsState;
  children: (group: TagItem) => ReactNode;
}) {
  const { groups, isLoading, hasFailed, load } = props.state;
  if (groups.length > 0) return <ul className={styles.list}>{groups.map(props.children)}</ul>;
  if (hasFailed && !isLoading) return <RetryWidget onRetry={load} />;
  return <div className={styles.empty}>{isLoading ? <Spinner /> : t("暂无分组")}</div>;
});
