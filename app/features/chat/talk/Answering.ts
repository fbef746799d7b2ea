import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { AppDialog } from "#app/widgets/dialogs/AppDialog.tsx";
import type { ChatModel } from "#contract/chat.ts";
import { ChatApi } from "../ChatApi.ts";

/** Who answers: the program, or a language model for those who agree to it. */
export class Answering {
  /** What the server offers. */
  model: ChatModel = null;
  private readonly offered: Promise<void>;

  constructor() {
    makeAutoObservable<this, "offered">(this, { offered: false }, { deep: false });
    this.offered = ChatApi.model().then(({ data }) => this.take(data ?? null));
  }

  get isByModel(): boolean {
    return this.model !== null && this.choice === this.model.host;
  }

  /** Before the first question to a model that nobody has decided on yet. */
  async decide() {
    await this.offered;
    if (!this.model) return;
    const settings = locator.get(SettingController);
    if (!settings.isKnown) await settings.loadConfig();
    if (settings.isKnown && this.choice !== "no" && !this.isByModel) await this.choose();
  }

  async choose() {
    if (!this.model) return;
    const { host } = this.model;
    const isAgreed = await AppDialog.show(
      t("请语言模型回答？"),
      t("提问、这段对话和命盘的推算结果（含四柱，可推知生辰）会发送给@host的@model，姓名和出生地不会。", this.model),
      t("同意"),
      { cancelText: t("只用程序") },
    );
    if (isAgreed === undefined) return;
    await locator.get(SettingController).updateField({ aiModel: isAgreed ? host : "no" }, { immediateSave: true });
  }

  private take(model: ChatModel) {
    this.model = model;
  }

  private get choice(): string {
    return locator.get(SettingController).config.aiModel;
  }
}
