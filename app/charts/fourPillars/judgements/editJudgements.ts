import { InfoApi, type Judgements } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { ArchiveInfo, XiJiItem } from "#contract/archiveInfo.ts";
import type { ShownRecord } from "../../detail/ShownRecord.ts";
import { showGejuShishenPopup } from "./showGejuShishenPopup.tsx";
import { showQiangRuoPopup } from "./showQiangRuoPopup.tsx";
import { showXijiEditPopup } from "./showXijiEditPopup.tsx";
import { xiJiParamKeyFromTitle } from "./xiJiParamKeyFromTitle.ts";

/** The judgements in force, and what the rules say. */
type Judged = Pick<
  ArchiveInfo,
  | "qiangRuo"
  | "defaultQiangRuo"
  | "geJu"
  | "defaultGeJu"
  | "shiShenZuHe"
  | "defaultShiShenZuHe"
  | "xiJiList"
  | "defaultXiJiList"
>;

export async function editStrength(record: ShownRecord, { qiangRuo = "", defaultQiangRuo = "" }: Judged) {
  const chosen = await showQiangRuoPopup({ value: qiangRuo, defaultValue: defaultQiangRuo });
  if (chosen) await judge(record, InfoApi.updateQiangRuo, { qiangRuo: chosen }, { qiangRuo: defaultQiangRuo });
}

/** It is saved where the strength is. */
export async function editPattern(record: ShownRecord, { geJu = "", defaultGeJu = "" }: Judged) {
  const chosen = await showGejuShishenPopup({ type: "geJu", value: geJu, defaultValue: defaultGeJu });
  if (chosen) await judge(record, InfoApi.updateQiangRuo, { geJu: chosen }, { geJu: defaultGeJu });
}

export async function editCombination(record: ShownRecord, { shiShenZuHe = "", defaultShiShenZuHe = "" }: Judged) {
  const choice = { value: shiShenZuHe, defaultValue: defaultShiShenZuHe };
  const chosen = await showGejuShishenPopup({ type: "shiShenZuHe", ...choice });
  if (chosen) await judge(record, InfoApi.updateShiShen, { shiShenZuHe: chosen }, { shiShenZuHe: defaultShiShenZuHe });
}

export async function editRoles(record: ShownRecord, { xiJiList = [], defaultXiJiList = [] }: Judged) {
  const chosen = await showXijiEditPopup({ xiJiList, defaultXiJiList, canSave: !record.isReadOnly });
  if (!chosen) return;
  const roles = rolesOf(chosen.xiJiList);
  if (chosen.updateArchive) await judge(record, InfoApi.updateXiJi, roles, rolesOf(defaultXiJiList));
  else record.judge(roles);
}

const rolesOf = (items: readonly XiJiItem[]): Judgements =>
  Object.fromEntries(items.map(({ title, wuXing }) => [xiJiParamKeyFromTitle(title), wuXing]));

/** Keeps a choice with the record, or on this page alone when that is somebody else's. */
async function judge(record: ShownRecord, save: typeof InfoApi.updateXiJi, choice: Judgements, byRules: Judgements) {
  if (record.isReadOnly) return record.judge(choice);
  const names = Object.keys(choice) as (keyof Judgements)[];
  // Whoever chooses what the rules say follows them again. As a choice it would stay when they say otherwise.
  const isByRules = names.every((name) => choice[name] === byRules[name]);
  const kept = isByRules ? Object.fromEntries(names.map((name) => [name, ""])) : choice;
  const { success, msg } = await save({ archiveId: record.archiveId, offsetHour: record.offsetHour, ...kept });
  if (success) record.judge(Object.fromEntries(names.map((name) => [name, undefined])));
  else SnackbarUtil.showError(msg || t("保存失败"));
}
