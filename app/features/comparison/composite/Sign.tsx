import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";

/** What a chart says, in the colour of the element that its last character names: 癸水, 白蜡金. */
export const Sign = observer(({ text = "" }: { text: string | undefined }) =>
  text ? (
    <span style={{ color: getGanZhiColor(text.slice(-1)) }}>{tWords(text)}</span>
  ) : (
    <span style={{ color: "var(--textSecondary)" }}>—</span>
  ),
);
