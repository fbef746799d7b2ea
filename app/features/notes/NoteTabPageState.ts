import { makeAutoObservable, reaction } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import { LoadedChart } from "#app/charts/detail/LoadedChart.ts";
import type { Change, ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { showCreateLifeEventDialog } from "#app/charts/fourPillars/lifeEvents/showCreateLifeEventDialog.tsx";
import { AppController } from "#app/core/AppController.ts";
import { PlateArrangementApi } from "#app/core/api/PlateArrangementApi.ts";
import { Draft } from "#app/core/Draft.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { showSelectPickerDialog } from "#app/widgets/dialogs/showSelectPickerDialog.tsx";
import { GONE, type HttpResult } from "#contract/HttpResult.ts";
import type { NoteBoardResponse, YearGanZhi } from "#contract/lifeYears.ts";
import { FOUR_PILLARS, type LifeEvent, type NoteFormData, ZIWEI } from "#contract/notes.ts";
import { type NoteKey, noteFields } from "./noteFields.ts";

export class NoteTabPageState implements DetailTab {
  /** The pillars of the birth, the notes and the events load each for itself; only without the first there is no tab. */
  readonly board: LoadedChart<NoteBoardResponse>;
  readonly form: LoadedChart<NoteFormData>;
  readonly events: LoadedChart<readonly LifeEvent[]>;
  isExpanded = false;
  notes: Readonly<Partial<Record<NoteKey, Draft>>> = {};
  private asked: ReturnType<typeof PlateArrangementApi.note> | undefined;
  private readonly cancels: readonly Cancel[];

  constructor(
    readonly record: ShownRecord,
    /** Given beside a Ziwei chart only. */
    private readonly decades?: () => readonly YearGanZhi[],
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.board = new LoadedChart(record);
    this.form = new LoadedChart(record);
    this.events = new LoadedChart(record);
    this.cancels = [
      reaction(
        () => this.form.chart,
        (form) => form && this.take(form),
      ),
      reaction(
        () => record.savedNotes,
        () => Promise.all([this.loadForm(), this.loadEvents()]),
      ),
    ];
  }

  get isZiwei(): boolean {
    return this.decades !== undefined;
  }

  load(change: Change) {
    return Promise.all([this.loadBoard(), this.loadForm(), change === "record" && this.loadEvents()]);
  }

  loadForm() {
    const { offsetHour, judgements } = this.record;
    return this.form.load(dataOf(PlateArrangementApi.note({ ...this.question, offsetHour, ...judgements })));
  }

  loadEvents() {
    return this.events.load(dataOf(PlateArrangementApi.eventList(this.question)));
  }

  noteIn(key: NoteKey): string {
    return this.notes[key]?.text ?? "";
  }

  /** Asks for a note and saves it alone, so that it can take no other one with it. */
  async pick(key: NoteKey) {
    const isTyped = noteFields.find((field) => field.key === key)?.isTyped;
    const options = isTyped ? [] : await locator.get(AppController).dictionaryOf(key);
    if (!options) return SnackbarUtil.showError(t("加载失败，请重试"));
    const choices = options.map((text) => ({ text }));
    const before = this.noteIn(key);
    const note = await showSelectPickerDialog(before, key, choices);
    if (note !== undefined) await this.notes[key]?.confirm(note, before);
  }

  /** Writes down a new event, or changes one. */
  writeEvent(event?: LifeEvent) {
    return showCreateLifeEventDialog(this.record, event, this.decades?.());
  }

  async deleteEvent({ id, year, type, content }: LifeEvent) {
    if (!(await confirmDeletion(t("该事件"), `${year} ${t(type)}\n${content.trim()}`))) return;
    const { source } = this.question;
    const { success, code, msg } = await PlateArrangementApi.deleteMemberArchiveEvent({ id, source });
    if (!success && code !== GONE) return SnackbarUtil.showError(msg || t("删除失败"));
    this.events.chart = this.events.chart?.filter((event) => event.id !== id);
    await this.loadEvents();
  }

  dispose() {
    for (const part of [this.board, this.form, this.events]) part.dispose();
    for (const cancel of this.cancels) cancel();
  }

  private take(form: NoteFormData) {
    const draftOf = (key: NoteKey) => {
      const { [key]: kept = "" } = form;
      const known = this.notes[key];
      // What is being written stays, whatever the server has by now.
      if (known && (!known.isSaved || known.text === kept)) return known;
      const save = (note: string) => PlateArrangementApi.saveNote({ ...this.question, [key]: note });
      const ask = async () => {
        const { data } = await this.askForm();
        return data && (data[key] ?? "");
      };
      return new Draft(kept, save, `note ${this.record.archiveId} ${key}`, ask);
    };
    this.notes = Object.fromEntries(noteFields.map(({ key }) => [key, draftOf(key)]));
  }

  /** All notes come with one answer. */
  private askForm() {
    this.asked ??= PlateArrangementApi.note(this.question).finally(() => {
      this.asked = undefined;
    });
    return this.asked;
  }

  private get question() {
    return { archiveId: this.record.archiveId, source: this.isZiwei ? ZIWEI : FOUR_PILLARS };
  }

  private loadBoard() {
    const { archiveId, offsetHour } = this.record;
    return this.board.load(dataOf(PlateArrangementApi.memberArchiveNoteGetBzDy({ archiveId, offsetHour })));
  }
}

async function dataOf<Answer>(asked: Promise<HttpResult<Answer>>): Promise<Answer | null> {
  const answer = await asked;
  return answer.success ? answer.data : null;
}
