import type { ReactNode } from "react";
import type { FunctionalPalace } from "#engines/zuvra/index.ts";

interface Parts {
  palaces: readonly FunctionalPalace[];
  marked: FunctionalPalace;
  /** What a star has become, by its name. */
  mutagenOf: (star: string) => string | undefined;
  /** In the middle of the board. */
  children: ReactNode;
}

const CELL = 80;

/** Column and row of each palace, 寅 first: the board runs round from its lower left corner. */
const PLACES = "03 02 01 00 10 20 30 31 32 33 23 13".split(" ");

/** The twelve palaces with their great stars. */
export const Palaces = ({ palaces, marked, mutagenOf, children }: Parts) => (
  <svg viewBox="-1 -1 322 322" role="img" aria-label={palaces.map(inWords).join("；")}>
    {palaces.map((palace) => {
      const [column = 0, row = 0] = [...(PLACES[palace.index] ?? "")].map(Number);
      const { name, heavenlyStem, earthlyBranch, majorStars } = palace;
      return (
        <g
          key={name}
          className={palace === marked ? "marked" : undefined}
          transform={`translate(${column * CELL} ${row * CELL})`}
        >
          <rect className="cell" width={CELL} height={CELL} />
          {majorStars.map((star, place) => (
            <text key={star.name} x="8" y={21 + 17 * place} fontSize="13">
              {star.name}
              <tspan className="mutagen" fontSize="11" dx="3">
                {mutagenOf(star.name)}
              </tspan>
            </text>
          ))}
          <text className="faint" x="8" y="71" fontSize="10.5">
            {name.replace(/宫$/, "")}
          </text>
          <text className="faint" x="72" y="71" fontSize="10.5" textAnchor="end">
            {heavenlyStem + earthlyBranch}
          </text>
        </g>
      );
    })}
    {children}
  </svg>
);

const inWords = ({ name, majorStars }: FunctionalPalace) =>
  `${name.replace(/宫$/, "")}宫${majorStars.map((star) => star.name).join("、") || "没有主星"}`;
