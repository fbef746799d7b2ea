/*
 * Lists the given groups in a sheet, marks the one whose id matches, and closes with the id of the
 * tapped row.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { groupName } from "#app/records/groupName.ts";
import { ChoiceRow } from "#app/widgets/choices/ChoiceRow.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { TagItem } from "#contract/groups.ts";
import { showFilterSheet } from "./showFilterSheet.tsx";
import styles from "./showGroupSheet.module.css";

/** Asks for a group and yields its id. */
export const showGroupSheet = (groups: readonly TagItem[], chosen: string) =>
  showFilterSheet<string>(<Groups groups={groups} chosen={chosen} />);

/**
 * There is no way to clear here: a tap on the marked row closes the sheet with the same id again.
 * The groups come from the caller and nothing is loaded, so an empty list gives a sheet without
 * rows.
 */
const Groups = observer(function GroupSheet({ groups, chosen }: { groups: readonly TagItem[]; chosen: string }) {
  const page = usePage();
  return (
    <SheetFrame title={t("选择分组")}>
      <div className={styles.rows}>
        {groups.map((group) => (
          <ChoiceRow key={group.id} name={group.id} isChosen={group.id === chosen} onTap={() => page.close(group.id)}>
            {groupName(group)}
          </ChoiceRow>
        ))}
      </div>
    </SheetFrame>
  );
});
