import { observer } from "mobx-react-lite";
import { LearnTipService } from "#app/charts/learnTips/LearnTipService.ts";
import { showAsyncLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { LiuyaoTerm } from "#contract/liuyao.ts";
import styles from "./Term.module.css";

/** The whole names of the spirits, and their elements. */
const spirits: Readonly<Record<string, readonly [name: string, element: string]>> = {
  龙: [text("青龙"), "木"],
  雀: [text("朱雀"), "火"],
  勾: [text("勾陈"), "土"],
  蛇: [text("螣蛇"), "土"],
  虎: [text("白虎"), "金"],
  玄: [text("玄武"), "水"],
};

/** A spirit or a relative, which explains itself at a tap. */
export const Term = observer(function Term({
  kind,
  spirit,
  relative,
  isColored,
}: LiuyaoTerm & { isColored?: boolean }) {
  const [fullName = "", element = ""] = spirits[spirit] ?? [];
  const topic = kind === "spirit" ? fullName : relative;
  const explain = () => {
    const term: LiuyaoTerm = { kind, spirit: fullName, relative };
    return showAsyncLearnTipDialog(() => new LearnTipService().getExplain(JSON.stringify(term), "liuyao"), t(topic));
  };
  return (
    <Tappable
      className={styles.term}
      aria-label={t(topic)}
      onTap={topic ? explain : undefined}
      style={{ color: isColored ? getWxColor(element) : undefined }}
    >
      {t(kind === "spirit" ? spirit : relative)}
    </Tappable>
  );
});
