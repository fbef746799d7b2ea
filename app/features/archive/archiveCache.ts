import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Line } from "#app/core/tasks/Line.ts";
import { platform } from "#app/platform/platform.ts";
import { ArchiveList } from "#contract/archiveList.ts";

const KEY = "archive_list_cache_v1";

const changes = new Line();
let written = "";

/** The member's list as the server last answered it. It shows at once when the app starts, and without a network. */
export const archiveCache = {
  async read(): Promise<ArchiveList | undefined> {
    try {
      const stored = await platform.secrets.text(KEY);
      return stored ? ArchiveList.parse(JSON.parse(stored)) : undefined;
    } catch (error) {
      platform.log(`❌ 读取档案列表缓存失败: ${error}`);
      return undefined;
    }
  },

  /** `sessionId` is that in which the list was asked for. */
  keep: (list: ArchiveList, sessionId: string | undefined) =>
    changes.add(async () => {
      const text = JSON.stringify(list);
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
