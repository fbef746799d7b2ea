import { makeAutoObservable } from "mobx";
import { Latest } from "#app/core/tasks/Latest.ts";
import { EXPIRED, GONE, type HttpResult } from "#contract/HttpResult.ts";
import { t } from "./i18n/t.ts";
import { locator } from "./locator.ts";
import type { Page } from "./router/Page.ts";
import { SnackbarUtil } from "./SnackbarUtil.ts";
import { AuthController } from "./session/AuthController.ts";

/** A page that is not full is the last one, unless the server says itself whether there are more. */
type Answer<Item> = readonly Item[] | { readonly items: readonly Item[]; readonly hasMore: boolean };
export type Ask<Item> = (pageNum: number, pageSize: number) => Promise<HttpResult<Answer<Item>>>;

export const pageOf = <Item>(answer: Answer<Item>, pageSize: number) =>
  "items" in answer ? answer : { items: answer, hasMore: answer.length >= pageSize };

/** A list that the server hands out page by page, in the server's own order. It loads its first page by itself. */
export class PagedList<Item extends { readonly id: string }> {
  items: readonly Item[] = [];
  isLoading = false;
  /** The last load failed; the user may try again. */
  hasFailed = false;
  hasMore = true;
  /** So many pages are shown. */
  private pages = 0;
  private lastLoad = () => this.loadFirst();
  private readonly latest = new Latest();

  constructor(
    private readonly ask: Ask<Item>,
    private readonly pageSize: number,
    /** Is nothing without the list: it closes when a visitor turns back from the login page. */
    private readonly page?: Page,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    void this.loadFirst();
  }

  dispose() {
    this.latest.drop();
  }

  /** A page that is still on its way belongs to an older question, and is dropped. */
  loadFirst(): Promise<void> {
    this.hasMore = true;
    return this.load(1, this.pageSize, (items) => {
      this.items = items;
      this.pages = 1;
    });
  }

  /** After a failure the same is asked for again. */
  async loadNext() {
    if (this.isLoading || !this.hasMore) return;
    if (this.hasFailed) return this.lastLoad();
    const next = this.pages + 1;
    await this.load(next, this.pageSize, (items) => {
      // What was added meanwhile pushes known ones to the next page.
      const known = new Set(this.items.map(({ id }) => id));
      this.items = [...this.items, ...items.filter(({ id }) => !known.has(id))];
      this.pages = next;
    });
  }

  /** Empties the list for another question. */
  restart(): Promise<void> {
    this.items = [];
    return this.loadFirst();
  }

  /** Deletes an item. The ones behind it move up, so that all that is shown is asked for anew. */
  async remove({ id }: Item, send: () => Promise<HttpResult>) {
    const { success, code, msg } = await send();
    if (!success && code !== GONE) return SnackbarUtil.showError(msg || t("删除失败"));
    this.items = this.items.filter((item) => item.id !== id);
    await this.refresh();
  }

  /** Asks anew for all that is shown, which stays in sight meanwhile. */
  refresh(): Promise<void> {
    return this.load(1, this.pageSize * Math.max(1, this.pages), (items) => {
      this.items = items;
    });
  }

  private async load(pageNum: number, pageSize: number, accept: (items: readonly Item[]) => void): Promise<void> {
    this.lastLoad = () => this.load(pageNum, pageSize, accept);
    this.isLoading = true;
    this.hasFailed = false;
    const answer = await this.latest.of(this.ask(pageNum, pageSize));
    if (!answer) return;
    if (this.page && answer.code === EXPIRED && !locator.get(AuthController).hasLogin) return this.page.close();
    this.isLoading = false;
    if (answer.success) {
      const page = pageOf(answer.data, pageSize);
      this.hasMore = page.hasMore;
      accept(page.items);
    } else {
      this.hasFailed = true;
      SnackbarUtil.showError(answer.msg || t("加载失败"));
    }
  }
}
