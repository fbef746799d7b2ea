import { observer } from "mobx-react-lite";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";

/** Stems and branches, each in the colour of its element. */
export const ColoredSigns = observer(({ text }: { text: string }) =>
  Array.from(text, (sign, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: signs repeat, and keep their places
    <b key={place} style={{ color: getGanZhiColor(sign) }}>
      {sign}
    </b>
  )),
);
