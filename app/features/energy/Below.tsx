import { type ReactNode, useContext, useEffect, useState } from "react";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";

/** What begins at the lower edge of a phone follows one picture later. A picture for friends has it at once. */
export function Below({ children }: { children: ReactNode }) {
  const [isShown, setShown] = useState(useContext(InPicture));
  useEffect(() => afterPaint(() => setShown(true)), []);
  return isShown && children;
}
