import { createContext, type HTMLAttributes, useContext } from "react";

/** True in what is drawn for a picture: there nothing can be tapped, and nothing looks as if it could. */
export const InPicture = createContext(false);

interface TappableProps extends HTMLAttributes<HTMLElement> {
  onTap?: (() => void) | undefined;
  /** For what stays chosen after a tap. */
  isPressed?: boolean | undefined;
}

/** A button as long as there is something to do, else the same text without it. */
export function Tappable({ onTap, isPressed, ...look }: TappableProps) {
  const isInPicture = useContext(InPicture);
  if (!onTap || isInPicture) return <span data-pressed={isPressed} {...look} />;
  return <button type="button" aria-pressed={isPressed} data-pressed={isPressed} onClick={onTap} {...look} />;
}
