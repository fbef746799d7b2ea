import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { groupName } from "#app/records/groupName.ts";
import { ChoiceRow } from "#app/widgets/choices/ChoiceRow.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { ALL, OWN, type TagItem } from "#contract/groups.ts";
import styles from "./GroupingPage.module.css";
import { GroupList } from "./GroupList.tsx";
import { GroupsState } from "./GroupsState.ts";

interface GroupingPageProps {
  /** The group so far; all, or an empty text, without one. */
  tagId: string;
  /** Where several births are put into a group: only one can be the member's own. */
  forbidSelf: boolean;
}

/** Chooses the group of a birth. The page closes with the id and the name of the group. */
export const GroupingPage = observer(function GroupingPage({ tagId, forbidSelf }: GroupingPageProps) {
  const page = usePage();
  const state = usePageState((page) => new GroupsState(page));
  const [chosen, setChosen] = useState(tagId === "all" ? ALL.id : tagId);
  const choose = ({ id, tagName }: TagItem) => {
    if (forbidSelf && id === OWN.id) return SnackbarUtil.showError(t("不能选择本人"));
    setChosen(id);
    page.close({ tagId: id, tagName });
  };
  return (
    <PageScaffold
      title={t("选择分组")}
      rightText={t("编辑分组")}
      onRightTap={() => void locator.get(Navigator).push("/grouping/edit")}
      avoidKeyboard
      cardDecoration={{ display: "flex", flexDirection: "column" }}
    >
      <div className={styles.groups}>
        <GroupList state={state}>
          {(group) => (
            <li key={group.id}>
              <ChoiceRow name={group.id} isChosen={group.id === chosen} onTap={() => choose(group)}>
                <b>{groupName(group)}</b>
              </ChoiceRow>
            </li>
          )}
        </GroupList>
      </div>
      <NewGroup state={state} />
    </PageScaffold>
  );
});

const NewGroup = observer(function NewGroup({ state }: { state: GroupsState }) {
  const [name, setName] = useState("");
  const add = async () => {
    if (await state.add(name)) setName("");
  };
  return (
    <form
      className={styles.new}
      onSubmit={(event) => {
        event.preventDefault();
        void add();
      }}
    >
      <label>
        <span>{t("分组名称")}</span>
        <input
          value={name}
          onChange={(event) => setName(event.target.value)}
          placeholder={t("请输入名称")}
          enterKeyHint="done"
          autoComplete="off"
        />
      </label>
      <button type="submit" disabled={state.isLoading}>
        {t("新增")}
      </button>
    </form>
  );
});
