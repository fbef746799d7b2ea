import { makeAutoObservable, observableRef } from "mobx";
import { CommonApi } from "#app/core/api/CommonApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { Latest } from "#app/core/latest.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { GongchuangTeacher } from "./GongchuangTeacher.ts";

/** How many are listed before the user asks for all. */
const FEW = 5;

export class GongchuangTeachersPageState {
  teachers: readonly GongchuangTeacher[] = [];
  loading = true;
  expanded = false;
  private readonly latest = new Latest();

  constructor() {
    makeAutoObservable<this, "latest">(this, { teachers: observableRef, latest: false });
    void this.load();
  }

  dispose() {
    this.latest.drop();
  }

  get shown(): readonly GongchuangTeacher[] {
    return this.expanded ? this.teachers : this.teachers.slice(0, FEW);
  }

  get hasMany(): boolean {
    return this.teachers.length > FEW;
  }

  toggle() {
    this.expanded = !this.expanded;
  }

  private async load() {
    LoadingOverlay.show(t("加载中"));
    const answer = await this.latest.of(CommonApi.getGongchuangTeachers());
    LoadingOverlay.hide();
    if (!answer) return;
    this.teachers = teachersIn(answer.data);
    this.loading = false;
    if (!answer.success) SnackbarUtil.showError(answer.msg || t("加载失败"));
  }
}

const teachersIn = (data: unknown) =>
  (Array.isArray(data) ? data : [])
    .filter((entry) => typeof entry === "object" && entry !== null && !Array.isArray(entry))
    .map(GongchuangTeacher.fromJson);
