import type { Note } from "#app/platform/sound.ts";
import type { Random } from "../casting/throws.ts";

/** Coins rattle in the hand for a second and fall on the table one after the other. */
export const coinSounds = (random: Random): readonly Note[] => [
  ...Array.from(
    { length: 14 },
    (_, place): Note => ({
      kind: "noise",
      at: 70 * place + 30 * random(),
      length: 40 + 20 * random(),
      pitch: 3500 + 2500 * random(),
      volume: 0.25 + 0.25 * random(),
    }),
  ),
  ...[1050, 1170, 1330].flatMap((at, coin): Note[] => {
    const pitch = 2300 + 350 * coin + 100 * random();
    return [
      { kind: "tone", at, length: 350, pitch, volume: 0.16 },
      { kind: "tone", at, length: 200, pitch: pitch * 2.4, volume: 0.08 },
    ];
  }),
];
