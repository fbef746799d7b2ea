import { makeAutoObservable, reaction } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { TagApi } from "#app/core/api/TagApi.ts";
import { locator } from "#app/core/locator.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { type Ask, PagedList } from "#app/core/PagedList.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { inParts } from "#app/widgets/pagedList/inParts.ts";
import type { TagItem } from "#contract/groups.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { archiveCache } from "./archiveCache.ts";
import { type ArchiveAzItem, azItems } from "./azItems.ts";
import { type FilterParams, hasFilter, withValues } from "./filter/FilterParams.ts";

/** 1 the member's own births, 2 famous people, 3 births whose luck changes now. */
export type Library = "1" | "2" | "3";

const PAGE = 100;

/** Which births are asked for, and the list of those that were found. */
export class ArchiveSearch {
  library: Library = "1";
  filter: FilterParams = {};
  /** What can be asked for: the member's groups, and births whose luck changes now if there are any. */
  groups: readonly TagItem[] = [];
  hasXgz = false;
  /** Nothing while nobody is logged in. */
  list: PagedList<ArchiveAzItem> | undefined;
  /** Until a library has its first answer. */
  isOpening = true;
  /** The question that the rows on the screen answer. */
  answered = "";
  private searches = 0;
  private readonly auth = locator.get(AuthController);
  private readonly cancels: readonly Cancel[];

  constructor(
    public name: string,
    /** That of the main page goes on after a reload. */
    isMain = false,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    const asked = () => ({ library: this.library, name: this.name, filter: this.filter });
    const restore = (before: ReturnType<typeof asked>) => {
      // What the address asks for comes first.
      if (!name) Object.assign(this, before);
    };
    this.cancels = [
      ...(isMain ? [outliveReload("search", asked, restore).stop] : []),
      reaction(
        () => this.auth.sessionId,
        () => {
          this.library = "1";
          this.filter = {};
          this.begin();
        },
      ),
    ];
    this.begin();
  }

  get hasFilter(): boolean {
    return hasFilter(this.filter);
  }

  /** Whether the member's own births are all asked for. */
  private get isPlain(): boolean {
    return this.library === "1" && !this.name && !this.hasFilter;
  }

  private get question(): string {
    return JSON.stringify([this.library, this.name, this.filter]);
  }

  /** The last question could not be answered, and the rows on the screen answer another one. */
  get isOutdated(): boolean {
    return this.list?.hasFailed === true && this.answered !== this.question;
  }

  /** By what the server searched last. While it searches anew, an empty list is still explained by this. */
  get searchedBy(): { library: Library; name: string; hasFilter: boolean } {
    const [library, name, filter] = JSON.parse(this.answered || this.question);
    return { library, name, hasFilter: hasFilter(filter) };
  }

  setName(name: string) {
    this.name = name;
    void this.list?.loadFirst();
  }

  setFilter(filter: FilterParams) {
    this.filter = filter;
    void this.list?.loadFirst();
  }

  selectLibrary(library: Library, name = "") {
    this.library = library;
    this.name = name;
    this.isOpening = true;
    void this.list?.restart();
  }

  /** All that is shown, asked for anew. */
  async refresh() {
    // After a failure nobody knows yet whether there are any.
    if (!this.list?.items.length && this.answered !== this.question) this.isOpening = true;
    await Promise.all([this.list?.refresh(), this.loadChoices()]);
  }

  /** After a failure that left nothing on the screen. */
  retry() {
    this.isOpening = true;
    void this.list?.loadFirst();
  }

  async loadChoices() {
    const { list } = this;
    if (!list) return;
    const [groups, hasXgz] = await Promise.all([TagApi.memberTagApi(), InfoApi.hasXgz()]);
    // Another member is here.
    if (list !== this.list) return;
    if (groups.success) this.takeGroups(groups.data);
    if (!hasXgz.success) return;
    this.hasXgz = hasXgz.data;
    if (this.library === "3" && !this.hasXgz) this.selectLibrary("1");
  }

  dispose() {
    this.list?.dispose();
    for (const cancel of this.cancels) cancel();
  }

  /** A group that was deleted meanwhile would leave an empty list, and no filter in sight that explains it. */
  private takeGroups(groups: readonly TagItem[]) {
    this.groups = groups;
    const { tagId } = this.filter;
    if (tagId && !groups.some(({ id }) => id === tagId)) this.setFilter(withValues(this.filter, { tagId: "" }));
  }

  /** Every session has its own births. */
  private begin() {
    this.list?.dispose();
    this.groups = [];
    this.hasXgz = false;
    this.isOpening = true;
    this.answered = "";
    this.list = this.auth.hasLogin
      ? new PagedList((pageNum, pageSize) => this.ask(pageNum, pageSize), PAGE)
      : undefined;
    if (!this.list) return;
    void this.showKnown(this.list);
    void this.loadChoices();
  }

  /** What the device remembers stands there until the server answers, or stays when it does not. */
  private async showKnown(list: PagedList<ArchiveAzItem>) {
    const { question } = this;
    const known = this.isPlain ? await archiveCache.read() : undefined;
    const items = known ? azItems(known) : [];
    // Nobody is told that there are none before the server says so.
    if (!items.length || this.answered || question !== this.question || list !== this.list) return;
    list.items = items;
    this.answered = question;
    this.isOpening = false;
  }

  private async ask(pageNum: number, pageSize: number): ReturnType<Ask<ArchiveAzItem>> {
    const { library, name, filter, question, isPlain } = this;
    const { sessionId } = this.auth;
    const place = ++this.searches;
    const isLatest = () => place === this.searches;
    const search = inParts<ArchiveAzItem>(async (pageNum, pageSize) => {
      const result = await InfoApi.searchArchiveV2({
        isMingRen: library === "2" ? 1 : 0,
        ...(library === "3" && { xgz: 1 }),
        ...(name && { name }),
        ...filter,
        ...(library === "2" && { tagId: undefined }),
        pageSize,
        pageNum,
      });
      if (!result.success) return result;
      if (isPlain && pageNum === 1) void archiveCache.keep(result.data, sessionId);
      return { ...result, data: { items: azItems(result.data), hasMore: result.data.hasMore } };
    }, isLatest);
    const result = await search(pageNum, pageSize);
    if (isLatest()) this.isOpening = false;
    if (result.code === EXPIRED && sessionId === this.auth.sessionId) void this.auth.expire();
    if (result.success && isLatest()) this.answered = question;
    return result;
  }
}
