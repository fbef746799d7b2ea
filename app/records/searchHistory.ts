import { observable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import { z } from "#contract/zod.ts";

const KEY = "archiveSearchHistory";
const MOST = 10;

/** A record that the user opened recently. */
export interface SearchHistoryItem {
  id: string;
  name: string;
  isMingRen: boolean;
}
const Stored = z.array(
  z.object({ id: z.string(), name: z.string(), isMingRen: z.unknown().transform((value) => value === true) }),
);

/** Grows whenever the list changes. */
export const searchHistoryRevision = observable.box(0);
const changed = () => searchHistoryRevision.set(searchHistoryRevision.get() + 1);

/** The records that the user opened last, the newest first. */
export async function getSearchHistory(): Promise<SearchHistoryItem[]> {
  try {
    return Stored.parse(JSON.parse((await platform.secrets.text(KEY)) || "[]"));
  } catch (error) {
    platform.log(`❌ 获取搜索历史失败: ${error}`);
    return [];
  }
}

async function write(items: SearchHistoryItem[]) {
  try {
    await platform.secrets.setText(KEY, JSON.stringify(items));
    changed();
  } catch (error) {
    platform.log(`❌ 保存搜索历史失败: ${error}`);
  }
}

/** Puts a record at the front, unless it turns out by then that it must not be remembered. */
export async function saveSearchHistory(item: SearchHistoryItem, canSave: () => boolean = () => true) {
  const others = (await getSearchHistory()).filter(({ id }) => id !== item.id);
  if (canSave()) await write([item, ...others].slice(0, MOST));
}

export async function removeSearchHistory(id: string) {
  await write((await getSearchHistory()).filter((item) => item.id !== id));
}

export async function clearSearchHistory() {
  await platform.secrets.remove(KEY);
  changed();
}
