import { observer } from "mobx-react-lite";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { LiuyaoLineType } from "#engines/liuyao/index.ts";
import styles from "./LiuyaoLinePreview.module.css";

/** One kind of line: its name, its bar, and a mark when it moves. */
export const LiuyaoLinePreview = observer(function LiuyaoLinePreview({ line }: { line: LiuyaoLineType }) {
  const { label, code, isMoving } = LiuyaoLineType[line];
  const isYang = code === "0";
  return (
    <span className={styles.preview}>
      {t(label)}
      <span className={styles.bar}>
        <LiuyaoLineStroke yang={isYang} color="var(--textPrimary)" gap={15} />
      </span>
      <span className={styles.mark}>
        {isMoving && <AppImage src={`assets/icons/liuyao/${isYang ? "circle" : "cross"}.png`} width={12} height={12} />}
      </span>
    </span>
  );
});
