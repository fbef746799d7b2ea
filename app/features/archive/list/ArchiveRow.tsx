import { observer } from "mobx-react-lite";
import { SwipeRow } from "#app/widgets/SwipeRow.tsx";
import type { ArchivePageState } from "../ArchivePageState.ts";
import { type ArchiveAzItem, REMINDERS, SELF } from "../azItems.ts";
import { ArchiveItem } from "./ArchiveItem.tsx";
import styles from "./ArchiveRow.module.css";
import type { ArchiveLine } from "./archiveLines.ts";
import { rowActions } from "./rowActions.ts";
import { showArchiveActionMenu } from "./showArchiveActionMenu.tsx";

interface ArchiveRowProps {
  page: ArchivePageState;
  item: ArchiveAzItem;
  line: Pick<ArchiveLine, "isFirst" | "isLast">;
  onSlide: (share: number) => void;
}

/** A birth in the list, with what can be done with it behind it. */
export const ArchiveRow = observer(function ArchiveRow({ page, item, line, onSlide }: ArchiveRowProps) {
  const { isFirst, isLast } = line;
  const { id, tag, archive } = item;
  const row = (
    <ArchiveItem
      archive={archive}
      isFirst={isFirst}
      choice={page.isChoosing ? { isChosen: archive.id === page.selectedId } : undefined}
      showTag={page.search.library !== "2"}
      onTap={() => page.open(archive)}
      onMenu={page.canChange ? (x, y) => showArchiveActionMenu(rowActions(page, item), archive.name, x, y) : undefined}
    />
  );
  return (
    <div
      className={styles.card}
      data-first={isFirst && !REMINDERS.includes(tag)}
      data-last={isLast}
      data-apart={tag === SELF}
    >
      {page.canChange ? (
        <SwipeRow
          actions={rowActions(page, item)}
          isOpen={page.openRow === id}
          onOpenChanged={(isOpen) => page.setOpenRow(isOpen ? id : undefined)}
          onSlide={onSlide}
        >
          {row}
        </SwipeRow>
      ) : (
        row
      )}
    </div>
  );
});
