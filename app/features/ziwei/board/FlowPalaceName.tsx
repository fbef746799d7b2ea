import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { type FlowLayer, LAYER_LETTERS } from "#engines/zuvra/index.ts";
import { palaceLetter, palaceTitle } from "../palaceTexts.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import { Explained } from "./Explained.tsx";
import type { PalaceCell } from "./palaceCells.ts";

const explainedAs = { decadal: "大限", yearly: "流年" } as const;

interface FlowPalaceNameProps {
  cell: PalaceCell;
  layer: FlowLayer;
  className?: string | undefined;
  /** Without the colour of that part of the life. */
  isPlain?: boolean;
}

/** What a palace is to a part of the life, if that is chosen: 年财. */
export const FlowPalaceName = observer(function FlowPalaceName({
  cell,
  layer,
  className,
  isPlain,
}: FlowPalaceNameProps) {
  const name = cell.flowPalaceNames[layer];
  if (!name) return null;
  const text = tWords(LAYER_LETTERS[layer] + palaceLetter(name));
  const look = { className, style: isPlain ? undefined : { color: ZiweiVisuals.colorOfLayer(layer) } };
  if (layer !== "decadal" && layer !== "yearly") return <span {...look}>{text}</span>;
  return (
    <Explained kind="palaceName" text={explainedAs[layer] + palaceTitle(name)} {...look}>
      {text}
    </Explained>
  );
});
