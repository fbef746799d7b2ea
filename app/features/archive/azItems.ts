import type { ArchiveList, ArchiveVoList } from "#contract/archiveList.ts";

/** A birth in the list, and what it stands under. It may stand there twice: once under its letter. */
export interface ArchiveAzItem {
  readonly id: string;
  /** A to Z, #, 置 for pinned ones, self, or a reminder: birthday, suiYun, daYun. */
  readonly tag: string;
  readonly archive: ArchiveVoList;
}

export const REMINDERS: readonly string[] = ["suiYun", "daYun", "birthday"];
export const SELF = "self";
export const PINNED = "置";
const LETTERS = ["top", ..."ABCDEFGHIJKLMNOPQRSTUVWXYZ#"];

const under = (tag: string, archives: readonly ArchiveVoList[]): ArchiveAzItem[] =>
  archives.map((archive) => ({ id: `${tag}/${archive.id}`, tag: tag === "top" ? PINNED : tag, archive }));

/** What the server answers as one list, in the order in which it is shown. */
export function azItems({ paged, groups, birthdayList, selfList, topList }: ArchiveList): ArchiveAzItem[] {
  if (paged) {
    const first = [...under("birthday", birthdayList), ...under(SELF, selfList), ...under("top", topList)];
    return [...first, ...groups.flatMap(({ firstPinyin, archiveVoList }) => under(firstPinyin, archiveVoList))];
  }
  const byTag = new Map(groups.toReversed().map((group) => [group.firstPinyin, group.archiveVoList]));
  const of = (tag: string) => byTag.get(tag) ?? [];
  // The member's own birth stands above the letters, whatever it is called.
  const isOwn = ({ isSelf }: ArchiveVoList) => isSelf === 1;
  const own = LETTERS.flatMap(of).findLast(isOwn);
  return [
    ...REMINDERS.flatMap((tag) => under(tag, of(tag))),
    ...under(SELF, own ? [own] : []),
    ...LETTERS.flatMap((tag) =>
      under(
        tag,
        of(tag).filter((archive) => !isOwn(archive)),
      ),
    ),
  ];
}
