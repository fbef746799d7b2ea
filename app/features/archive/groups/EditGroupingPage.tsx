import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { groupName } from "#app/records/groupName.ts";
import { askForName } from "#app/widgets/dialogs/askForName.tsx";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { isFixedGroup, type TagItem } from "#contract/groups.ts";
import styles from "./EditGroupingPage.module.css";
import { GroupList } from "./GroupList.tsx";
import { GroupsState } from "./GroupsState.ts";

/** Gives groups other names, and deletes them. */
export const EditGroupingPage = observer(function EditGroupingPage() {
  const page = usePage();
  const state = usePageState(() => new GroupsState(page));
  const rename = (group: TagItem) => {
    const input = { title: t("修改分组名称"), label: t("分组名称"), name: group.tagName };
    return askForName(page, input, (typed) => state.rename(group, typed));
  };
  const remove = async (group: TagItem) => {
    const { tagName, archiveNum: n } = group;
    const details = n ? t("其中的@n个档案会保留，但不再分组", { n }) : undefined;
    if (await confirmDeletion(tagName, details)) await state.remove(group);
  };
  return (
    <PageScaffold title={t("编辑分组")}>
      <GroupList state={state}>
        {(group) => (
          <li key={group.id} className={styles.group}>
            <b>{groupName(group)}</b>
            {group.archiveNum !== undefined && <span className={styles.count}>({group.archiveNum})</span>}
            {!isFixedGroup(group) && (
              <span className={styles.actions}>
                <button type="button" data-key="delete" onClick={() => remove(group)}>
                  {t("删除")}
                </button>
                <button type="button" data-key="edit" onClick={() => rename(group)}>
                  {t("编辑")}
                </button>
              </span>
            )}
          </li>
        )}
      </GroupList>
    </PageScaffold>
  );
});
