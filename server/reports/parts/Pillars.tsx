import { pillarColumn } from "#engines/bazi/index.ts";
import type { HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";

interface Column {
  name: string;
  /** Missing where nobody knows the hour. */
  pillar: SixtyCycle | undefined;
  isMarked?: boolean;
}

interface Parts {
  columns: readonly Column[];
  /** From which the ten gods are counted. */
  self: HeavenStem;
  hasHiddenStems?: boolean;
}

/** Pillars side by side, each below its name and ten god. */
export const Pillars = ({ columns, self, hasHiddenStems = false }: Parts) => (
  <div className="pillars">
    {columns.map(({ name, pillar, isMarked }) => {
      const column = pillar && pillarColumn(pillar, self);
      return (
        <div key={name} className={isMarked ? "marked" : undefined}>
          <span className="small">{name}</span>
          <span className="small">{name === "日柱" ? "日主" : (column?.zhuXing ?? "")}</span>
          <strong>{column?.tianGan ?? "？"}</strong>
          <strong>{column?.diZhi ?? "？"}</strong>
          {hasHiddenStems &&
            column?.cangGan.map((stem, place) => (
              <span key={stem} className="small">
                {stem} {column.cangGanShiShen[place]}
              </span>
            ))}
        </div>
      );
    })}
  </div>
);
