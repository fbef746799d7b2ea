import { makeAutoObservable } from "mobx";
import { TagApi } from "#app/core/api/TagApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { NamedRouteTracker } from "#app/core/router/NamedRouteTracker.ts";
import type { Page } from "#app/core/router/Page.ts";
import { routeObserver } from "#app/core/router/routeObserver.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { TagItem } from "#contract/groups.ts";
import { EXPIRED, GONE, type HttpResult } from "#contract/HttpResult.ts";

/** The groups of the member's records, on a page that shows or changes them. */
export class GroupsState {
  groups: readonly TagItem[] = [];
  isLoading = false;
  hasFailed = false;
  private readonly latest = new Latest();
  private readonly adding = new Once();
  private readonly unsubscribe: () => void;

  constructor(private readonly page: Page) {
    makeAutoObservable(this, {}, { deep: false });
    this.unsubscribe = routeObserver.subscribe(page, {
      // After a login the question that led there is asked once more by itself.
      didPopNext: () => NamedRouteTracker.lastPopWasNamedRoute && !this.isLoading && void this.load(),
    });
    void this.load();
  }

  load = async () => {
    this.isLoading = true;
    const answer = await this.latest.of(TagApi.memberTagApi({ checkLogin: true }));
    if (!answer) return;
    // Who turned back from the login page knows why there is nothing to choose from.
    if (answer.code === EXPIRED) return this.page.close();
    this.isLoading = false;
    this.hasFailed = !answer.success;
    if (answer.success) this.groups = answer.data;
  };

  /** Yields whether there is such a group now. */
  async add(name: string): Promise<boolean> {
    const isAdded = await this.adding.run(() => this.save({ tagName: name }));
    if (isAdded) await this.load();
    return isAdded === true;
  }

  /** Yields whether the group has this name now. */
  async rename({ id }: TagItem, name: string): Promise<boolean> {
    const tagName = name.trim();
    const isRenamed = await this.save({ id, tagName });
    if (isRenamed) this.groups = this.groups.map((group) => (group.id === id ? { ...group, tagName } : group));
    return isRenamed;
  }

  async remove({ id }: TagItem) {
    const answer = await TagApi.memberTagDeleteApi({ id });
    if (answer.code === GONE || isDone(answer, t("删除分组失败")))
      this.groups = this.groups.filter((group) => group.id !== id);
  }

  dispose() {
    this.latest.drop();
    this.unsubscribe();
  }

  private async save(group: { id?: string; tagName: string }): Promise<boolean> {
    const tagName = group.tagName.trim();
    if (!tagName) {
      SnackbarUtil.showInfo(t("请输入分组名称"));
      return false;
    }
    const answer = await TagApi.memberTagSaveApi({ ...group, tagName });
    // A refusal may speak of groups that are not in sight: from another device, or from before an answer was lost.
    if (!answer.success && answer.code > 0 && answer.code !== EXPIRED) void this.load();
    return isDone(answer, t("保存失败"));
  }
}

function isDone({ success, msg }: HttpResult, failure: string): boolean {
  if (!success) SnackbarUtil.showError(msg || failure);
  return success;
}
