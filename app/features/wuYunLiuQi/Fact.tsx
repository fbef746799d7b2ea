import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import styles from "./Fact.module.css";

interface FactProps {
  name: string;
  /** 三之运 */
  step?: string;
  /** A movement or a qi, whose name ends with its element. */
  value: string;
  isPlain?: boolean;
}

/** 主气：三之气 少阳相火 */
export const Fact = observer(function Fact({ name, step, value, isPlain = false }: FactProps) {
  return (
    <div className={styles.fact}>
      <dt>{name}：</dt>
      <dd style={isPlain ? undefined : { color: getWxColor(value.slice(-1)) }}>
        {step && `${t(step)} `}
        {t(value)}
      </dd>
    </div>
  );
});
