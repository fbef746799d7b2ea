import { t } from "#app/core/i18n/t.ts";
import type { SwipeAction } from "#app/widgets/SwipeRow.tsx";
import type { ArchivePageState } from "../ArchivePageState.ts";
import { type ArchiveAzItem, PINNED, REMINDERS, SELF } from "../azItems.ts";

/** What can be done with a birth in the list. Who stands there for another reason than a letter is not pinned. */
export function rowActions(page: ArchivePageState, item: ArchiveAzItem): SwipeAction[] {
  const { tag, archive } = item;
  const isPinned = tag === PINNED;
  const pin = {
    key: "top",
    label: isPinned ? t("取消置顶") : t("置顶"),
    color: "var(--slideTopBg)",
    onTap: () => page.setTop(archive.id, isPinned ? 0 : 1),
  };
  return [
    { key: "edit", label: t("编辑"), color: "var(--slideEditBg)", onTap: () => page.edit(archive.id) },
    ...(tag === SELF || REMINDERS.includes(tag) ? [] : [pin]),
    { key: "delete", label: t("删除"), color: "var(--slideDeleteBg)", onTap: () => page.remove(item) },
  ];
}
