import { t } from "#app/core/i18n/t.ts";
import { isFixedGroup, type TagItem } from "#contract/groups.ts";

/** A group as its reader has it. Those that the member made keep the name that he gave them. */
export const groupName = (group: Pick<TagItem, "tagName">): string =>
  isFixedGroup(group) ? t(group.tagName) : group.tagName;
