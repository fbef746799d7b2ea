import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { groupName } from "#app/records/groupName.ts";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { FormDialog, FormDialogInput } from "#app/widgets/dialogs/FormDialog.tsx";
import { showCenteredDialog } from "#app/widgets/dialogs/showCenteredDialog.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { isFixedGroup, type TagItem } from "#contract/groups.ts";
import styles from "./EditGroupingPage.module.css";
import { GroupList } from "./GroupList.tsx";
import { GroupsState } from "./GroupsState.ts";

/** Gives groups other names, and deletes them. */
export const EditGroupingPage = observer(function EditGroupingPage() {
  const page = usePage();
  const state = usePageState((page) => new GroupsState(page));
  const ask = (name: string) => showCenteredDialog<string>(<NameDialog name={name} />);
  /** Asks until the name is accepted or the member gives up; what was typed is not lost. */
  const rename = async (group: TagItem) => {
    let typed = await ask(group.tagName);
    while (typed !== undefined && !(await state.rename(group, typed)) && page.isOpen) typed = await ask(typed);
  };
  const remove = async (group: TagItem) => {
    if (await confirmDeletion(group.tagName)) await state.remove(group);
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

const NameDialog = observer(function NameDialog({ name }: { name: string }) {
  const page = usePage();
  const [typed, setTyped] = useState(name);
  const confirm = () => (typed.trim() ? page.close(typed) : SnackbarUtil.showInfo(t("请输入分组名称")));
  return (
    <FormDialog title={t("修改分组名称")} confirmText={t("保存")} onConfirm={confirm}>
      <FormDialogInput label={t("分组名称")} value={typed} onChange={(event) => setTyped(event.target.value)} />
    </FormDialog>
  );
});
