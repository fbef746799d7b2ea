import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { ChuanGongUtil } from "#engines/bazi/index.ts";
import { HeavenStem } from "#engines/kairal/index.ts";
import { LearnTipService } from "../learnTips/LearnTipService.ts";
import { showAsyncLearnTipDialog } from "../learnTips/showLearnTipDialog.tsx";
import styles from "./Spirit.module.css";

interface SpiritProps {
  /** A stem or a branch. */
  character: string;
  /** The branch of the year from which the spirits are counted; "" when it is not known. */
  taiSui: string;
}

/** 串宫: which of the twelve year spirits stands on a stem or a branch. */
export const Spirit = observer(function Spirit({ character, taiSui }: SpiritProps) {
  const { stemSpirit, branchSpirit } = ChuanGongUtil;
  const name = (HeavenStem.names.includes(character) ? stemSpirit : branchSpirit)(character, taiSui);
  const canExplain = name !== "-" && locator.get(SettingController).config.learnTip === 1;
  return (
    <Tappable className={styles.spirit} onTap={canExplain ? () => explain(name) : undefined}>
      {t(name)}
    </Tappable>
  );
});

const explain = (name: string) =>
  showAsyncLearnTipDialog(() => new LearnTipService().getExplain(name, "chuanGong"), t("十二神解读"));
