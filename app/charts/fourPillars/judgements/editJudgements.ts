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

export const editStrength = (record: ShownRecord, { qiangRuo = "", defaultQiangRuo = "" }: Judged) =>
  showQiangRuoPopup({
    value: qiangRuo,
    defaultValue: defaultQiangRuo,
    save: (qiangRuo) => judge(record, InfoApi.updateQiangRuo, { qiangRuo }),
  });

/** It is saved where the strength is. */
export const editPattern = (record: ShownRecord, { geJu = "", defaultGeJu = "" }: Judged) =>
  showGejuShishenPopup({
    type: "geJu",
    value: geJu,
    defaultValue: defaultGeJu,
    save: (geJu) => judge(record, InfoApi.updateQiangRuo, { geJu }),
  });

export const editCombination = (record: ShownRecord, { shiShenZuHe = "", defaultShiShenZuHe = "" }: Judged) =>
  showGejuShishenPopup({
    type: "shiShenZuHe",
    value: shiShenZuHe,
    defaultValue: defaultShiShenZuHe,
    save: (shiShenZuHe) => judge(record, InfoApi.updateShiShen, { shiShenZuHe }),
  });

export const editRoles = (record: ShownRecord, { xiJiList = [], defaultXiJiList = [] }: Judged) =>
  showXijiEditPopup({
    xiJiList,
    defaultXiJiList,
    canSave: !record.isReadOnly,
    async save(chosen, updateArchive) {
      const roles = Object.fromEntries(chosen.map(({ title, wuXing }) => [xiJiParamKeyFromTitle(title), wuXing]));
      if (updateArchive) return judge(record, InfoApi.updateXiJi, roles);
      record.judge(roles);
      return true;
    },
  });

/**
 * Keeps a choice with the record, or on this page alone when that is somebody else's; yields whether it is kept. Whoever
 * chooses what the rules say follows them again: the server sees to that.
 */
async function judge(record: ShownRecord, save: typeof InfoApi.updateXiJi, choice: Judgements): Promise<boolean> {
  if (record.isReadOnly) {
    record.judge(choice);
    return true;
  }
  const { success, msg } = await save({ archiveId: record.archiveId, offsetHour: record.offsetHour, ...choice });
  if (success) record.judge(Object.fromEntries(Object.keys(choice).map((name) => [name, undefined])));
  else SnackbarUtil.showError(msg || t("保存失败"));
  return success;
}
