import { makeAutoObservable } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Archive } from "#contract/archive.ts";
import { FEWEST_PEOPLE, HEPAN_QUESTIONS, MOST_PEOPLE } from "#contract/comparison.ts";
import { ComparisonApi } from "../ComparisonApi.ts";
import type { Twin } from "../twins.ts";
import { askHowToAdd } from "./askHowToAdd.tsx";

const ID = /^[1-9]\d*$/;

/** Who is to be compared, and for a composite in what question. */
export class PeoplePageState {
  people: readonly Archive[] = [];
  /** So many people are being read. */
  awaited = 0;
  questions: readonly string[] = HEPAN_QUESTIONS;
  private readonly adding = new Once();
  private readonly starting = new Once();
  private readonly navigator = locator.get(Navigator);

  constructor(
    private readonly page: Page,
    private readonly twin: Twin,
    archiveIds: string,
    private wanted: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    // A link may bring people: what is no id, comes twice or is one too many is left out.
    const ids = archiveIds.split(",").map((id) => id.trim());
    void this.addAll([...new Set(ids.filter((id) => ID.test(id)))].slice(0, MOST_PEOPLE));
    if (twin.kind === "hepan") void this.loadQuestions();
  }

  /** The first one, unless another one is wanted that there is. */
  get question(): string {
    return this.questions.find((question) => question === this.wanted) ?? this.questions[0] ?? "";
  }

  choose(question: string) {
    this.wanted = question;
    this.page.remember({ questionType: question });
  }

  get hasRoom(): boolean {
    return this.people.length + this.awaited < MOST_PEOPLE;
  }

  /** Adds somebody, or puts them in the place of another one. */
  add(replaced?: Archive) {
    return this.adding.run(async () => {
      const way = await askHowToAdd();
      const id = way && (await this.pick(way, replaced));
      if (id && this.page.isOpen) await this.addAll([id], replaced);
    });
  }

  remove(person: Archive) {
    this.keep(this.people.filter((other) => other !== person));
  }

  start() {
    const { kind, info, idName } = this.twin;
    if (this.people.length < FEWEST_PEOPLE) return SnackbarUtil.showInfo(t("请至少选择两个档案"));
    return this.starting.run(async () => {
      const ids = this.people.map(({ id }) => id);
      const { success, msg, data } = await ComparisonApi.start(kind, ids, this.question);
      if (!success) return SnackbarUtil.showError(msg || t("加载失败"));
      if (!this.page.isOpen) return;
      this.keep([]);
      void this.navigator.push(info, { parameters: { [idName]: data } });
    });
  }

  openRecords() {
    void this.navigator.push(this.twin.records);
  }

  private pick(way: "new" | "list", replaced: Archive | undefined) {
    const { source } = this.twin;
    const slot = replaced ? `${source}Replace${this.people.indexOf(replaced)}` : `${source}Add`;
    return way === "new"
      ? this.navigator.push<string>("/archive/edit", { parameters: { source, replaceId: slot } })
      : this.navigator.push<string>("/archive/select", {
          parameters: { compositeStorage: slot, ...(replaced && { archiveId: replaced.id }) },
        });
  }

  private async addAll(ids: readonly string[], replaced?: Archive) {
    this.awaited += replaced ? 0 : ids.length;
    const answers = await Promise.all(ids.map((id) => InfoApi.getArchiveById(id)));
    this.awaited -= replaced ? 0 : ids.length;
    if (!this.page.isOpen) return;
    for (const { data, msg } of answers) {
      const refusal = data ? this.put(data, replaced) : msg || t("加载失败");
      if (refusal) SnackbarUtil.showInfo(refusal);
    }
  }

  /** Yields why somebody cannot be added. Others may have come or gone while they were read. */
  private put(person: Archive, replaced: Archive | undefined): string | undefined {
    const others = this.people.filter((other) => other !== replaced);
    if (others.some(({ id }) => id === person.id)) return t("该档案已添加");
    if (others.length === MOST_PEOPLE) return t("最多添加6个档案");
    this.keep(
      others.length < this.people.length
        ? this.people.map((other) => (other === replaced ? person : other))
        : [...this.people, person],
    );
    return undefined;
  }

  /** A reload begins with the same people. */
  private keep(people: readonly Archive[]) {
    this.people = people;
    this.page.remember({ archiveIds: people.map(({ id }) => id).join(",") });
  }

  private async loadQuestions() {
    const questions = await locator.get(AppController).dictionaryOf("hepan");
    if (questions?.length) this.questions = questions;
  }
}
