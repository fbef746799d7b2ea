/*
 * Turns pillars into short texts on what they bring a person, worded for the stage of life in that
 * year. Each list of wordings has its own counter, kept as long as the returned function.
 */
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { godsOf } from "../explain/godsOf.ts";
import type { Person } from "../readings/Person.ts";
import { stageOf } from "./audience.ts";
import effects from "./effects.json" with { type: "json" };

type Wordings = readonly string[];
interface Felt {
  readonly 平: Wordings;
  readonly 十神: Readonly<Record<string, Readonly<Record<"喜" | "忌", Wordings>>>>;
}

export type Effects = (pillar: SixtyCycle, year: number) => string;

/** What one pillar after the other brings somebody in a year, for a list: each time in other words. */
export function effectsInTurn(person: Person): Effects {
  const turns = new Map<Wordings, number>();
  const wordingOf = (all: Wordings) => {
    const turn = turns.get(all) ?? 0;
    turns.set(all, turn + 1);
    // Starts over at the end: a list of three gives 0, 1, 2, 0.
    return all[turn % all.length];
  };
  return (pillar, year) => {
    const felt: Felt = effects[stageOf(person, year)];
    const gods = godsOf(pillar, person.self).flatMap(({ god, tone }) =>
      tone === "平" ? [] : [felt.十神[god]?.[tone] ?? []],
    );
    // Gods that share a list take one turn together; if all are 平, the neutral list speaks.
    return gods.length > 0 ? [...new Set(gods)].map(wordingOf).join("；") : `${wordingOf(felt.平)}`;
  };
}
