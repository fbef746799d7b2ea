import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { ChuanGongUtil } from "#engines/bazi/index.ts";
import { HeavenStem } from "#engines/kairal/index.ts";
import { explanation } from "../grid/showLearnTip.ts";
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
  const explain = name === "-" ? undefined : explanation({ type: "chuanGong", data: name, title: t("十二神解读") });
  return (
    <Tappable className={styles.spirit} onTap={explain}>
      {t(name)}
    </Tappable>
  );
});
