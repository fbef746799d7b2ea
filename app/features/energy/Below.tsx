import { type ReactNode, useContext, useEffect, useState } from "react";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";

/** What stands in the lower part of a phone, and below it, follows one picture later. A picture for friends has it at once. */
export function Below({ children }: { children: ReactNode }) {
  const [isShown, setShown] = useState(useContext(InPicture));
  useEffect(() => afterPaint(() => setShown(true)), []);
  return isShown && children;
}
