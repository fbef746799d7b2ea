/*
 * Draws one button for each layer and colours those that the chart shows. It keeps no state: a tap
 * only names its layer to the handler, and the colours change when new layers come in.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { LAYER_LETTERS, type ZiweiMutagenLayer } from "#engines/zuvra/index.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import styles from "./MutagenWindowSelector.module.css";

interface MutagenWindowSelectorProps {
  /** The layers whose transformations the chart shows. */
  layers: readonly ZiweiMutagenLayer[];
  /**
   * When undefined, the row still shows which layers are on, but its buttons get no tap handler.
   */
  onSelected: ((layer: ZiweiMutagenLayer) => void) | undefined;
}

/** All layers in a row, those in colour that the chart shows. */
export const MutagenWindowSelector = observer(function MutagenWindowSelector({
  layers,
  onSelected,
}: MutagenWindowSelectorProps) {
  return (
    <div className={styles.layers}>
      {(Object.keys(LAYER_LETTERS) as ZiweiMutagenLayer[]).map((layer) => {
        // The row follows the key order of LAYER_LETTERS, whatever the order in layers. A layer
        // already shown can be tapped too; what that means is up to the handler.
        const isShown = layers.includes(layer);
        return (
          <Tappable
            key={layer}
            isPressed={isShown}
            style={{ background: isShown ? ZiweiVisuals.colorOfLayer(layer) : undefined }}
            onTap={onSelected && (() => onSelected(layer))}
          >
            {t(LAYER_LETTERS[layer])}
          </Tappable>
        );
      })}
    </div>
  );
});
