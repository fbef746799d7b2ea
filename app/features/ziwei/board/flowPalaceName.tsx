import { tWords } from "#app/core/i18n/tWords.ts";
import { type FlowLayer, LAYER_LETTERS } from "#engines/zuvra/index.ts";
import { palaceLetter, palaceTitle } from "../palaceTexts.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import { Explained } from "./Explained.tsx";
import type { PalaceCell } from "./palaceCells.ts";

const explainedAs = { decadal: "大限", yearly: "流年" } as const;

/** What a palace is to a part of the life, if that is chosen: 年财. Without a colour of its own it has that of the part. */
export function flowPalaceName(
  { flowPalaceNames }: PalaceCell,
  layer: FlowLayer,
  { color = ZiweiVisuals.colorOfLayer(layer), className }: { color?: string; className?: string | undefined } = {},
) {
  const name = flowPalaceNames[layer];
  if (!name) return null;
  const text = tWords(LAYER_LETTERS[layer] + palaceLetter(name));
  if (layer !== "decadal" && layer !== "yearly")
    return (
      <span className={className} style={{ color }}>
        {text}
      </span>
    );
  return (
    <Explained kind="palaceName" text={explainedAs[layer] + palaceTitle(name)} style={{ color }}>
      {text}
    </Explained>
  );
}
