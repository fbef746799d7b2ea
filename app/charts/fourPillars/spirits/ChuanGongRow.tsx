import { StripRow } from "../luck/StripRow.tsx";
import { Spirit } from "./Spirit.tsx";

interface ChuanGongRowProps {
  /** The stems or the branches of periods that stand side by side. */
  characters: readonly string[];
  /** The branch from which the spirits are counted. */
  taiSui: string;
  /** Where a line parts it from the periods. */
  edge?: "top" | "bottom";
}

/** 串干 above the periods of a strip, 串支 below them: the twelve year spirits. */
export const ChuanGongRow = ({ characters, taiSui, edge = "top" }: ChuanGongRowProps) => (
  <StripRow
    edge={edge}
    // biome-ignore lint/suspicious/noArrayIndexKey: characters repeat
    cells={characters.map((character, place) => <Spirit key={place} character={character} taiSui={taiSui} />)}
  />
);
