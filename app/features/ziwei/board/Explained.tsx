import { createContext, type HTMLAttributes, useContext } from "react";
import { Tappable } from "#app/widgets/Tappable.tsx";

export type ZiweiPalaceExplainKind =
  "star" | "palaceName" | "boShi12" | "jiangQian12" | "suiQian12" | "changShen12" | "earthlyBranch";

/** What of a palace somebody wants to have explained, by its simplified name. */
export interface ZiweiPalaceExplainTap {
  readonly kind: ZiweiPalaceExplainKind;
  readonly text: string;
}

/** Explains what is tapped in a palace. On the board the palace itself is tapped, and nobody does. */
export const ExplainItem = createContext<((tap: ZiweiPalaceExplainTap) => void) | undefined>(undefined);

interface ExplainedProps extends HTMLAttributes<HTMLElement>, ZiweiPalaceExplainTap {}

/** A part of a palace that can be explained. */
export function Explained({ kind, text, ...look }: ExplainedProps) {
  const explain = useContext(ExplainItem);
  return explain ? <Tappable onTap={() => explain({ kind, text })} {...look} /> : <span {...look} />;
}
