import { makeAutoObservable, reaction } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { locator } from "#app/core/locator.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { NamedRouteTracker } from "#app/core/router/NamedRouteTracker.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { routeObserver } from "#app/core/router/routeObserver.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { openRecord } from "#app/records/openRecord.ts";
import {
  getSearchHistory,
  removeSearchHistory,
  type SearchHistoryItem,
  saveSearchHistory,
  searchHistoryRevision,
} from "#app/records/searchHistory.ts";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import type { ArchiveVoList } from "#contract/archiveList.ts";
import { EXPIRED, GONE } from "#contract/HttpResult.ts";
import { ArchiveSearch } from "./ArchiveSearch.ts";
import type { ArchiveAzItem } from "./azItems.ts";

interface ArchivePageOptions {
  /** What the page searches for when it opens. */
  query?: string;
  /** Whether a birth is chosen here for another page, and which one is chosen already. */
  isChoosing?: boolean;
  archiveId?: string;
}

/** What can be done with the births that are found. */
export class ArchivePageState {
  readonly search: ArchiveSearch;
  history: readonly SearchHistoryItem[] = [];
  /** The row whose actions are in sight. */
  openRow: string | undefined;
  /** Which page of the filters the user saw last. */
  filterTab = 0;
  readonly isChoosing: boolean;
  selectedId: string;
  private readonly navigator = locator.get(Navigator);
  private readonly cancels: readonly Cancel[];

  constructor(
    private readonly page: Page,
    tab: MainTab | undefined,
    { query = "", isChoosing = false, archiveId = "" }: ArchivePageOptions = {},
  ) {
    this.search = new ArchiveSearch(query.trim(), tab !== undefined);
    this.isChoosing = isChoosing;
    this.selectedId = archiveId;
    makeAutoObservable(this, {}, { deep: false });
    if (tab)
      Object.assign(tab, { refresh: () => this.search.refresh(), search: (name: string) => this.searchFor(name) });
    this.cancels = [
      reaction(
        () => searchHistoryRevision.get(),
        () => this.loadHistory(),
        { fireImmediately: true },
      ),
      // The main page refreshes its tabs itself.
      ...(tab ? [] : [routeObserver.subscribe(page, { didPopNext: () => this.comeBack() })]),
    ];
  }

  /** Famous people are nobody's to change. */
  get canChange(): boolean {
    return !this.isChoosing && this.search.library !== "2";
  }

  setOpenRow(id: string | undefined) {
    this.openRow = id;
  }

  setFilterTab(tab: number) {
    this.filterTab = tab;
  }

  open({ id, name }: Pick<ArchiveVoList, "id" | "name">, isMingRen = this.search.library === "2") {
    if (this.isChoosing) return this.choose(id);
    if (this.search.name) this.search.setName("");
    void saveSearchHistory({ id, name, isMingRen });
    void openRecord({ id, isMingRen });
  }

  async openRecent(item: SearchHistoryItem) {
    const { code } = await InfoApi.getArchiveById(item.id);
    if (code === GONE) {
      SnackbarUtil.showInfo(t("档案不存在"));
      await removeSearchHistory(item.id);
    }
    // Without an answer nobody knows that it is gone, and its page can wait for one.
    else if (code !== EXPIRED) this.open(item, item.isMingRen);
  }

  edit(id: string) {
    void this.navigator.push("/edit-archive", { parameters: { id } });
  }

  async setTop(archiveId: string, top: 0 | 1) {
    const { success, msg } = await InfoApi.setArchiveTop({ archiveId, top });
    if (success) await this.search.refresh();
    else SnackbarUtil.showError(msg || t("置顶失败"));
  }

  async remove(item: ArchiveAzItem) {
    const { id, name, birthday } = item.archive;
    // The row that is pushed aside shows neither name nor birth, and others may have the same name.
    const details = `${tWords(birthday)}\n${t("笔记、事件和对话会一并删除")}`;
    if (!(await confirmDeletion(name || t("未命名"), details))) return;
    await this.search.list?.remove(item, async () => {
      const answer = await InfoApi.deleteArchive({ archiveId: id });
      if (answer.success || answer.code === GONE) await removeSearchHistory(id);
      return answer;
    });
    await this.search.loadChoices();
  }

  add() {
    const isShown = !this.isChoosing && locator.get(AppController).openMainTab(0);
    if (!isShown) void this.navigator.push("/archive/edit");
  }

  dispose() {
    this.search.dispose();
    for (const cancel of this.cancels) cancel();
  }

  /** Another part of the app looks for somebody among all of the member's births. */
  private searchFor(name: string) {
    this.search.filter = {};
    this.search.selectLibrary("1", name.trim());
  }

  private async loadHistory() {
    const items = await getSearchHistory();
    // Only the member's own births are chosen for other pages.
    this.history = this.isChoosing ? items.filter(({ isMingRen }) => !isMingRen) : items;
  }

  private comeBack() {
    if (NamedRouteTracker.lastPopWasNamedRoute) void this.search.refresh();
  }

  /** A second tap on whoever is chosen takes the choice back. */
  private choose(id: string) {
    this.selectedId = id === this.selectedId ? "" : id;
    if (this.selectedId) this.page.close(id);
  }
}
