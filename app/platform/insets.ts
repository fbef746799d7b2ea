/*
 * Measures on demand how much of the window is covered, keeping no state. `onChange` measures
 * afresh through `now` whenever the visual viewport is resized.
 */
import type { Cancel } from "./clock.ts";

/** How far the device's own bars and the keyboard reach into the window, in CSS pixels. */
export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
  keyboard: number;
}

export interface InsetsFacility {
  now(): Insets;
  onChange(listener: (insets: Insets) => void): Cancel;
}

const sides = ["top", "right", "bottom", "left"] as const;

export const insets: InsetsFacility = {
  now() {
    // Scripts cannot read `env()` directly, so an element takes the values as padding and its
    // computed style gives them in pixels. It must be in the document for that, and is removed
    // again at once.
    const probe = document.createElement("div");
    for (const side of sides) probe.style.setProperty(`padding-${side}`, `env(safe-area-inset-${side})`);
    document.body.append(probe);
    const style = getComputedStyle(probe);
    const [top = 0, right = 0, bottom = 0, left = 0] = sides.map((side) =>
      Number.parseFloat(style.getPropertyValue(`padding-${side}`)),
    );
    probe.remove();
    // The keyboard shrinks this view but not `innerHeight`: 800 - 500 - 0 gives 300.
    const view = window.visualViewport;
    // Pinched views are smaller too.
    const keyboard = view && view.scale === 1 ? Math.max(0, innerHeight - view.height - view.offsetTop) : 0;
    return { top, right, bottom, left, keyboard };
  },
  onChange(listener) {
    const tell = () => listener(insets.now());
    window.visualViewport?.addEventListener("resize", tell);
    return () => window.visualViewport?.removeEventListener("resize", tell);
  },
};
