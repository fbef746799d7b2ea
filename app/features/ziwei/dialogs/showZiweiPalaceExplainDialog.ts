import { LearnTipService } from "#app/charts/learnTips/LearnTipService.ts";
import { showAsyncLearnTipDialog, showAsyncLearnTipSwitchDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { ZiweiPalaceExplainKind, ZiweiPalaceExplainTap } from "../board/Explained.tsx";

/** What the server calls the texts of each kind. Stars also have texts in old books. */
const types = {
  star: "xingyao",
  palaceName: "ziweigongming",
  boShi12: "boshi",
  jiangQian12: "jiangxing",
  suiQian12: "suiqian",
  changShen12: "changsheng",
  earthlyBranch: "ziweidizhi",
} as const satisfies Record<ZiweiPalaceExplainKind, string>;

/** Explains what was tapped in a palace, a star also by what is written of it in that palace. */
export function showZiweiPalaceExplainDialog(palaceTitle: string, { kind, text }: ZiweiPalaceExplainTap) {
  const tips = new LearnTipService();
  const title = tWords(text);
  const explain = () => tips.getExplain(text, types[kind]);
  if (kind !== "star") return showAsyncLearnTipDialog(explain, title);
  return showAsyncLearnTipSwitchDialog(async () => {
    const [leftContent, rightContent] = await Promise.all([
      explain(),
      tips.getExplain(`${text},${palaceTitle}`, "ziweiguji"),
    ]);
    return { leftTitle: t("星曜释义"), leftContent, rightTitle: t("古籍参考"), rightContent };
  }, title);
}
