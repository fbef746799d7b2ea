import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { type DiceFaces, TRIGRAMS } from "#engines/liuyao/index.ts";
import styles from "./DiceInput.module.css";
import type { DiceRoll } from "./DiceRoll.ts";
import { LiuyaoRollingCube } from "./LiuyaoRollingCube.tsx";

const trigrams = Array.from(TRIGRAMS.values(), ({ name }) => name);
const lines = [text("初"), text("二"), text("三"), text("四"), text("五"), text("上")];

const dice: readonly { die: keyof DiceFaces; caption: string; faces: readonly string[]; turns: number }[] = [
  { die: "upper", caption: text("上卦"), faces: trigrams, turns: 2 },
  { die: "lower", caption: text("下卦"), faces: trigrams, turns: 3 },
  { die: "moving", caption: text("动爻"), faces: lines, turns: 3 },
];

/** Three dice: two for the trigrams, one for the line that moves. */
export const DiceInput = observer(function DiceInput({ roll }: { roll: DiceRoll }) {
  const { faces: shown, isRolling } = roll;
  return (
    <>
      <div className={styles.dice} aria-live="polite">
        {dice.map(({ die, caption, faces, turns }) => (
          <figure key={die} className={styles.die} data-key={`liuyaoDiceResult-${die}`}>
            <LiuyaoRollingCube
              label={t(faces[(shown?.[die] ?? 1) - 1] ?? "")}
              labels={faces.map((face) => t(face))}
              roll={isRolling ? shown : undefined}
              turns={turns}
            />
            <figcaption>{t(caption)}</figcaption>
          </figure>
        ))}
      </div>
      <button type="button" className={styles.roll} data-key="liuyaoShakeDice" onClick={() => roll.roll()}>
        {t("摇动")}
      </button>
    </>
  );
});
