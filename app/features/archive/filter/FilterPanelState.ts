import { makeAutoObservable } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import { withValues } from "./FilterParams.ts";

interface Person {
  readonly id: string;
  readonly name: string;
}

/** Who helps, each with the code by which it is asked for. */
export const HELPERS: Readonly<Record<string, string>> = {
  [text("合作贵人")]: "1",
  [text("领导贵人")]: "2",
  [text("下属贵人")]: "3",
  [text("财富贵人")]: "4",
};

const NOTES = ["geju", "occupa", "educa", "wealth", "marriage"] as const;

/** What the filter panel has to know beside the filters themselves. */
export class FilterPanelState {
  /** What people choose from when they write notes. */
  dictionary: { readonly [Name in (typeof NOTES)[number]]?: readonly string[] } = {};
  /** For whom helpers are looked for, and which ones. Only both together ask for anything. */
  person: Person | undefined;
  helper: string;
  /** The member keeps no birth yet. */
  hasNobody = false;
  /** How often all filters were taken back; each time the sections are folded again. */
  resets = 0;
  private readonly latest = new Latest();

  constructor(private readonly search: ArchiveSearch) {
    this.helper = search.filter.guiRenType ?? "";
    makeAutoObservable(this, {}, { deep: false });
    void this.loadDictionary();
    void this.findPerson(search.filter.archiveId);
  }

  choosePerson(person: Person) {
    this.latest.drop();
    this.hasNobody = false;
    this.person = person;
    this.apply();
  }

  /** A second tap takes the choice back. */
  chooseHelper(code: string) {
    this.helper = code === this.helper ? "" : code;
    this.apply();
  }

  reset() {
    this.resets++;
    this.helper = "";
    this.search.setFilter({});
    void this.findPerson();
  }

  async addBirth() {
    if (await locator.get(Navigator).push("/archive/edit")) await this.findPerson();
  }

  dispose() {
    this.latest.drop();
  }

  private apply() {
    const { person, helper, search } = this;
    if (!person) return;
    search.setFilter(withValues(search.filter, { archiveId: helper && person.id, guiRenType: helper }));
  }

  /** The one who was chosen before, else the member. */
  private async findPerson(id?: string) {
    const found = await (id ? this.latest.of(InfoApi.getArchiveById(id)) : this.latest.of(InfoApi.getDefaultArchive()));
    if (!found?.success) return;
    this.hasNobody = found.data === null;
    this.person = found.data ?? undefined;
    // The kind of helper may have been chosen before it was known for whom.
    if (!id && this.helper) this.apply();
  }

  private async loadDictionary() {
    const app = locator.get(AppController);
    const lists = await Promise.all(NOTES.map(async (name) => [name, await app.dictionaryOf(name)]));
    this.dictionary = Object.fromEntries(lists);
  }
}
