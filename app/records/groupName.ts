import { t } from "#app/core/i18n/t.ts";
import { FIXED_GROUPS, type TagItem } from "#contract/groups.ts";

/** A group as its reader has it. Those that the member made keep the name that he gave them. */
export const groupName = ({ tagName }: Pick<TagItem, "tagName">): string =>
  FIXED_GROUPS.some((fixed) => fixed.tagName === tagName) ? t(tagName) : tagName;
