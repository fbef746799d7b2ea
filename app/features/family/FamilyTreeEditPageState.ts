import { makeAutoObservable } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { changesOf } from "#app/core/changesOf.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { randomUuid } from "#app/core/randomUuid.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { confirmDeletion } from "#app/widgets/dialogs/confirmDeletion.tsx";
import { showSelectPickerDialog } from "#app/widgets/dialogs/showSelectPickerDialog.tsx";
import { showSimpleDateTimePickerDialog } from "#app/widgets/dialogs/showSimpleDateTimePickerDialog.tsx";
import { askBeforeLeaving } from "#app/widgets/drafts/askBeforeLeaving.ts";
import { FamilyMember } from "#contract/family.ts";
import { GONE } from "#contract/HttpResult.ts";
import { FamilyApi } from "./FamilyApi.ts";

/** Somebody in the family tree while they are written down. The page closes with true when something has changed. */
export class FamilyTreeEditPageState {
  person: FamilyMember = FamilyMember.parse({});
  private stored = this.person;
  /** Whom the server does not show is not written over. */
  state: "loading" | "failed" | "ready" = "ready";
  /** Generation names to choose from. Without any the name is typed: nobody else can know a family's. */
  ziBeiList: readonly string[] = [];
  private key = randomUuid();
  private readonly sending = new Once();
  private readonly cancels: Cancel[];

  constructor(
    private readonly page: Page,
    /** Empty for somebody new. */
    readonly id: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.cancels = [askBeforeLeaving(page, () => this.changes !== undefined)];
    void this.loadZiBeiList();
    if (id) void this.load();
    else this.begin();
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  load = async () => {
    this.state = "loading";
    const { code, msg, data } = await FamilyApi.getFamilyTreeById(this.id);
    if (code === GONE) this.page.missing = msg;
    if (!data) {
      this.state = "failed";
      return;
    }
    this.person = this.stored = data;
    if (this.page.isOpen) this.begin();
  };

  /** Whoever has another name is somebody else: the last one may be kept, its answer lost. */
  change(changes: Partial<FamilyMember>) {
    const { name } = this.person;
    this.person = { ...this.person, ...changes };
    if (this.person.name !== name) this.key = randomUuid();
  }

  chooseZiBei = async () => {
    const options = this.ziBeiList.map((text) => ({ text }));
    const ziBei = await showSelectPickerDialog(this.person.ziBei, "ziBei", options);
    if (ziBei !== undefined) this.change({ ziBei });
  };

  async chooseTime(field: "birthday" | "deathTime") {
    const time = await showSimpleDateTimePickerDialog(this.person[field] || undefined);
    if (time) this.change({ [field]: time });
  }

  save = () => {
    const { name, ziBei, birthday, active, deathTime } = this.person;
    if (!name) return SnackbarUtil.showInfo(t("请填写姓名"));
    if (!ziBei) return SnackbarUtil.showInfo(this.ziBeiList.length ? t("请选择字辈") : t("请填写字辈"));
    if (!birthday) return SnackbarUtil.showInfo(t("请选择出生时间"));
    const person = { ...this.person, deathTime: active === 1 ? "" : deathTime };
    const which = this.id ? { id: this.id } : { key: this.key };
    return this.send(() => FamilyApi.saveOrUpdateFamilyTree({ ...person, ...which }), t("保存失败"));
  };

  delete = async () => {
    if (!(await confirmDeletion(this.person.name || t("该成员")))) return;
    await this.send(async () => {
      const answer = await FamilyApi.deleteFamilyTree(this.id);
      return { ...answer, success: answer.success || answer.code === GONE };
    }, t("删除失败"));
  };

  private get changes() {
    return changesOf(this.person, this.stored);
  }

  /** Only what was changed here comes back after a reload: the rest may be another by then. */
  private begin() {
    const { forget } = outliveReload(
      `family ${this.id || "new"}`,
      () => this.changes && { changes: this.changes, key: this.key },
      ({ changes, key }) => {
        this.person = FamilyMember.parse({ ...this.person, ...changes });
        this.key = key;
      },
    );
    this.cancels.push(forget);
    this.state = "ready";
  }

  private send(request: () => Promise<{ success: boolean; msg: string }>, failure: string) {
    return this.sending.run(async () => {
      const { success, msg } = await request();
      if (success) this.page.close(true);
      else SnackbarUtil.showError(msg || failure);
    });
  }

  private async loadZiBeiList() {
    this.ziBeiList = (await locator.get(AppController).dictionaryOf("ziBei")) ?? [];
  }
}
