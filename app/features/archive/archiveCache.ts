import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Line } from "#app/core/tasks/Line.ts";
import { platform } from "#app/platform/platform.ts";
import { ArchiveList } from "#contract/archiveList.ts";
import { dayOf } from "#engines/localTime/index.ts";

const KEY = "archive_list_cache_v1";

const changes = new Line();
let written = "";

const today = () => dayOf(platform.clock.local());

/** Those of another day are nobody's birthday today. */
const withoutBirthdays = (list: ArchiveList): ArchiveList => ({
  ...list,
  birthdayList: [],
  groups: list.groups.filter(({ firstPinyin }) => firstPinyin !== "birthday"),
});

/** The member's list as the server last answered it. It shows at once when the app starts, and without a network. */
export const archiveCache = {
  async read(): Promise<ArchiveList | undefined> {
    try {
      const stored = await platform.secrets.text(KEY);
      if (!stored) return undefined;
      const { day, ...list } = JSON.parse(stored);
      const known = ArchiveList.parse(list);
      return day === today() ? known : withoutBirthdays(known);
    } catch (error) {
      platform.log(`❌ 读取档案列表缓存失败: ${error}`);
      return undefined;
    }
  },

  /** `sessionId` is that in which the list was asked for. */
  keep: (list: ArchiveList, sessionId: string | undefined) =>
    changes.add(async () => {
      const text = JSON.stringify({ ...list, day: today() });
      if (text === written || sessionId !== locator.get(AuthController).sessionId) return;
      try {
        await platform.secrets.setText(KEY, text);
        written = text;
      } catch (error) {
        platform.log(`❌ 保存档案列表缓存失败: ${error}`);
      }
    }),

  clear: () =>
    changes.add(async () => {
      written = "";
      await platform.secrets.remove(KEY);
    }),
};
