import { LearnTipService } from "#app/charts/learnTips/LearnTipService.ts";
import { showAsyncLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";

/** Shows what the server says of a word about days. */
export const explainDays = (word: "合冲说明" | "计分方法") =>
  void showAsyncLearnTipDialog(() => new LearnTipService().getExplain(word, "dayTags"), t(word));
