import { makeAutoObservable, reaction } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { TagApi } from "#app/core/api/TagApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { NamedRouteTracker } from "#app/core/observers/NamedRouteTracker.ts";
import { routeObserver } from "#app/core/observers/routeObserver.ts";
import type { Page } from "#app/core/Page.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { openRecord } from "#app/records/openRecord.ts";
import {
  getSearchHistory,
  removeSearchHistory,
  type SearchHistoryItem,
  saveSearchHistory,
  searchHistoryRevision,
} from "#app/records/searchHistory.ts";
import { confirmRemoval } from "#app/widgets/dialogs/confirmRemoval.tsx";
import type { ArchiveVoList } from "#contract/archiveList.ts";
import type { TagItem } from "#contract/groups.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { archiveCache } from "./archiveCache.ts";
import { type ArchiveAzItem, azItems } from "./azItems.ts";
import { type FilterParams, hasFilter } from "./filter/FilterParams.ts";

/** 1 the member's own births, 2 famous people, 3 births whose luck changes now. */
export type Library = "1" | "2" | "3";

interface ArchivePageOptions {
  /** What the page searches for when it opens. */
  query?: string;
  /** Whether a birth is chosen here for another page, and which one is chosen already. */
  isChoosing?: boolean;
  archiveId?: string;
}

const PAGE = 100;
/** What the server answers for a record that does not exist any more, and without a session. */
const GONE = 410;
const EXPIRED = 403;

/** The archive: which births are listed, and what can be done with them. */
export class ArchivePageState {
  library: Library = "1";
  searchText: string;
  filter: FilterParams = {};
  /** Which page of the filters the user saw last. */
  filterTab = 0;
  /** Nothing while nobody is logged in. */
  list: PagedList<ArchiveAzItem> | undefined;
  /** Until a library has its first answer. */
  isOpening = true;
  /** What the rows on the screen were asked for by. */
  answered = "";
  history: readonly SearchHistoryItem[] = [];
  groups: readonly TagItem[] = [];
  /** Whether the luck of any birth changes now. */
  hasXgz = false;
  /** The row whose actions are in sight. */
  openRow: string | undefined;
  readonly isChoosing: boolean;
  selectedId: string;
  private readonly auth = locator.get(AuthController);
  private readonly navigator = locator.get(Navigator);
  private readonly cancels: readonly Cancel[];

  constructor(
    private readonly page: Page,
    tab: MainTab | undefined,
    { query = "", isChoosing = false, archiveId = "" }: ArchivePageOptions = {},
  ) {
    this.searchText = query.trim();
    this.isChoosing = isChoosing;
    this.selectedId = archiveId;
    makeAutoObservable(this, {}, { deep: false });
    if (tab) Object.assign(tab, { refresh: () => this.refresh(), search: (query: string) => this.searchFor(query) });
    this.cancels = [
      reaction(
        () => this.auth.sessionId,
        () => this.begin(),
        { fireImmediately: true },
      ),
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
    return !this.isChoosing && this.library !== "2";
  }

  get hasFilter(): boolean {
    return hasFilter(this.filter);
  }

  private get question(): string {
    return JSON.stringify([this.library, this.searchText, this.filter]);
  }

  /** The rows on the screen answer another question than the last one, which nobody could answer. */
  get isOutdated(): boolean {
    return this.list?.hasFailed === true && this.answered !== this.question;
  }

  async refresh() {
    await Promise.all([this.list?.refresh(), this.loadSurroundings()]);
  }

  /** After a failure there is nothing on the screen that could stay. */
  retry() {
    this.isOpening = true;
    void this.list?.loadFirst();
  }

  setOpenRow(id: string | undefined) {
    this.openRow = id;
  }

  search(text: string) {
    this.searchText = text;
    void this.list?.loadFirst();
  }

  setFilter(params: FilterParams) {
    this.filter = params;
    void this.list?.loadFirst();
  }

  setFilterTab(tab: number) {
    this.filterTab = tab;
  }

  selectLibrary(library: Library, searchText = "") {
    this.library = library;
    this.searchText = searchText;
    this.isOpening = true;
    void this.list?.restart();
  }

  /** Another part of the app looks for somebody among all of the member's births. */
  searchFor(query: string) {
    this.filter = {};
    this.selectLibrary("1", query.trim());
  }

  open({ id, name }: Pick<ArchiveVoList, "id" | "name">, isMingRen = this.library === "2") {
    if (this.isChoosing) return this.choose(id);
    if (this.searchText) this.search("");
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
    if (success) await this.list?.refresh();
    else SnackbarUtil.showError(msg || t("置顶失败"));
  }

  async remove(item: ArchiveAzItem) {
    const { id, name } = item.archive;
    if (!(await confirmRemoval(name))) return;
    await this.list?.remove(item, async () => {
      const answer = await InfoApi.deleteArchive({ archiveId: id });
      if (answer.success || answer.code === GONE) await removeSearchHistory(id);
      return answer;
    });
    await this.loadSurroundings();
  }

  add() {
    const isShown = !this.isChoosing && locator.get(AppController).openMainTab(0);
    if (!isShown) void this.navigator.push("/archive/edit");
  }

  dispose() {
    this.list?.dispose();
    for (const cancel of this.cancels) cancel();
  }

  private begin() {
    this.list?.dispose();
    this.library = "1";
    this.filter = {};
    this.groups = [];
    this.hasXgz = false;
    this.isOpening = true;
    this.list = this.auth.hasLogin
      ? new PagedList((pageNum, pageSize) => this.ask(pageNum, pageSize), PAGE)
      : undefined;
    if (!this.list) return;
    if (!this.searchText) void this.showKnown(this.list);
    void this.loadSurroundings();
  }

  /** What the device remembers stands there until the server answers. */
  private async showKnown(list: PagedList<ArchiveAzItem>) {
    const known = await archiveCache.read();
    if (!known || !this.isOpening || list !== this.list) return;
    list.items = azItems(known);
    this.answered = this.question;
    this.isOpening = false;
  }

  private async ask(
    pageNum: number,
    pageSize: number,
  ): Promise<HttpResult<{ items: ArchiveAzItem[]; hasMore: boolean }>> {
    const { library, searchText, filter, question } = this;
    await this.auth.whenStored();
    const { sessionId } = this.auth;
    const result = await InfoApi.searchArchiveV2({
      isMingRen: library === "2" ? 1 : 0,
      ...(library === "3" && { xgz: 1 }),
      ...(searchText && { name: searchText }),
      ...filter,
      pageSize,
      pageNum,
    });
    if (library === this.library) this.isOpening = false;
    if (result.code === EXPIRED && sessionId === this.auth.sessionId) void this.auth.logout();
    if (!result.success) return result;
    if (question === this.question) this.answered = question;
    const isPlain = library === "1" && !searchText && !hasFilter(filter);
    if (isPlain && pageNum === 1) void archiveCache.keep(result.data, sessionId);
    return { ...result, data: { items: azItems(result.data), hasMore: result.data.hasMore } };
  }

  /** The groups that the filter offers, and whether there is a library of changing luck. */
  private async loadSurroundings() {
    if (!this.auth.hasLogin) return;
    await this.auth.whenStored();
    const [groups, hasXgz] = await Promise.all([TagApi.memberTagApi(), InfoApi.hasXgz()]);
    if (groups.success) this.groups = groups.data;
    if (!hasXgz.success) return;
    this.hasXgz = hasXgz.data;
    if (this.library === "3" && !this.hasXgz) this.selectLibrary("1");
  }

  private async loadHistory() {
    const items = await getSearchHistory();
    // Only the member's own births are chosen for other pages.
    this.history = this.isChoosing ? items.filter(({ isMingRen }) => !isMingRen) : items;
  }

  private comeBack() {
    if (NamedRouteTracker.lastPopWasNamedRoute) void this.refresh();
  }

  /** A second tap on whoever is chosen takes the choice back. */
  private choose(id: string) {
    this.selectedId = id === this.selectedId ? "" : id;
    if (this.selectedId) this.page.close(id);
  }
}
