import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** A group of records, and how many there are in it. */
export const TagItem = z.object({
  id: tolerant.text,
  tagName: tolerant.text,
  archiveNum: tolerant.integer.optional().catch(undefined),
});
export type TagItem = Readonly<z.infer<typeof TagItem>>;

/** What "/member/tag" answers. */
export const TagList = tolerant.listOf(TagItem);

/** A new group, or with an `id` the new name of one. */
export const TagSave = z.object({
  id: z.string().default(""),
  tagName: z
    .string()
    .trim()
    .min(1, "请输入分组名称")
    .refine((name) => [...name].length <= 20, "分组名称最多20个字"),
});

/** The groups that everybody has. Nobody renames or deletes them. */
export const ALL = { id: "", tagName: "全部" };
export const OWN = { id: "0", tagName: "本人" };
export const INVITED = { id: "-1", tagName: "邀请" };
export const FIXED_GROUPS: readonly TagItem[] = [ALL, OWN, INVITED];
export const isFixedGroup = ({ tagName }: Pick<TagItem, "tagName">): boolean =>
  FIXED_GROUPS.some((fixed) => fixed.tagName === tagName);
