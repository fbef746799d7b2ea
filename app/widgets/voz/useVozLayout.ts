import { useSyncExternalStore } from "react";
import { type VozLayout, vozLayout } from "./VozLayout.ts";

const onResize = (listener: () => void) => {
  addEventListener("resize", listener);
  return () => removeEventListener("resize", listener);
};

/** The layout with a side bar, as long as it fits the window; for views that observe. */
export function useVozLayout(): VozLayout | undefined {
  const width = useSyncExternalStore(onResize, () => innerWidth);
  const height = useSyncExternalStore(onResize, () => innerHeight);
  const layout = vozLayout.get();
  return layout.matches({ width, height }) ? layout : undefined;
}
