import { InfoApi, type Judgements } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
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
  if (chosen) await judge(record, InfoApi.updateQiangRuo, { qiangRuo: chosen });
}

/** It is saved where the strength is. */
export async function editPattern(record: ShownRecord, { geJu = "", defaultGeJu = "" }: Judged) {
  const chosen = await showGejuShishenPopup({ type: "geJu", value: geJu, defaultValue: defaultGeJu });
  if (chosen) await judge(record, InfoApi.updateQiangRuo, { geJu: chosen });
}

export async function editCombination(record: ShownRecord, { shiShenZuHe = "", defaultShiShenZuHe = "" }: Judged) {
  const choice = { value: shiShenZuHe, defaultValue: defaultShiShenZuHe };
  const chosen = await showGejuShishenPopup({ type: "shiShenZuHe", ...choice });
  if (chosen) await judge(record, InfoApi.updateShiShen, { shiShenZuHe: chosen });
}

export async function editRoles(record: ShownRecord, { xiJiList = [], defaultXiJiList = [] }: Judged) {
  const chosen = await showXijiEditPopup({ xiJiList, defaultXiJiList, canSave: !record.isReadOnly });
  if (!chosen) return;
  const roles = Object.fromEntries(chosen.xiJiList.map(({ title, wuXing }) => [xiJiParamKeyFromTitle(title), wuXing]));
  if (chosen.updateArchive) await judge(record, InfoApi.updateXiJi, roles);
  else record.judge(roles);
}

/**
 * Keeps a choice with the record, or on this page alone when that is somebody else's. Whoever chooses what the rules say
 * follows them again: the server sees to that.
 */
async function judge(record: ShownRecord, save: typeof InfoApi.updateXiJi, choice: Judgements) {
  if (record.isReadOnly) return record.judge(choice);
  const { success, msg } = await save({ archiveId: record.archiveId, offsetHour: record.offsetHour, ...choice });
  if (success) record.judge(Object.fromEntries(Object.keys(choice).map((name) => [name, undefined])));
  else SnackbarUtil.showError(msg || t("保存失败"));
}
