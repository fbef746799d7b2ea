import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import styles from "./ElementDisc.module.css";

/** 木, 火, 土, 金 or 水 on a disc in its colour. */
export const ElementDisc = observer(function ElementDisc({ element, size }: { element: string; size: number }) {
  return (
    <span
      className={styles.disc}
      style={{
        width: size,
        height: size,
        fontSize: size / 2,
        lineHeight: `${size}px`,
        background: getWxColor(element),
      }}
    >
      {t(element)}
    </span>
  );
});
