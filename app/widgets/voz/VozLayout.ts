import { observable } from "mobx";
import type { Insets } from "#app/platform/insets.ts";

export interface Size {
  width: number;
  height: number;
}

interface Rect {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Room left free below every area that the bar must not cover. */
const MARGIN = 8;
const MIN_BAR_WIDTH = 76;

/** Whether a large window carries a narrow bar along one of its edges, and what the bar must keep clear of. */
export class VozLayout {
  static readonly empty = new VozLayout("none", { width: 0, height: 0 }, []);

  constructor(
    readonly edge: "none" | "left" | "right",
    /** The window that this layout was made for. */
    readonly size: Size,
    readonly occludedRects: readonly Rect[],
  ) {}

  /** A layout counts only as long as the window keeps its size. */
  matches({ width, height }: Size): boolean {
    return this.edge !== "none" && Math.abs(this.size.width - width) < 1 && Math.abs(this.size.height - height) < 1;
  }

  barWidth(insets: Insets): number {
    return Math.max(MIN_BAR_WIDTH, this.edge === "left" ? insets.left : insets.right);
  }

  /** The tallest free stretch along the edge; of equal ones the upper. */
  availableBarRect({ width, height }: Size, insets: Insets): Rect {
    const bar = this.barWidth(insets);
    const left = this.edge === "left" ? 0 : width - bar;
    const column = { left, right: left + bar };
    const end = Math.max(0, height - Math.max(insets.bottom, insets.keyboard));
    const within = (from: number, y: number) => Math.min(Math.max(y, from), end);

    let cursor = within(0, insets.top);
    let best = { top: cursor, bottom: cursor };
    const keepTaller = (bottom: number) => {
      if (bottom - cursor > best.bottom - best.top) best = { top: cursor, bottom };
    };
    const inTheWay = this.occludedRects.filter(
      (rect) => rect.left < column.right && rect.right > column.left && rect.top < height && rect.bottom > 0,
    );
    for (const rect of inTheWay.toSorted((a, b) => a.top - b.top)) {
      keepTaller(within(cursor, rect.top));
      cursor = within(0, Math.max(cursor, rect.bottom + MARGIN));
    }
    keepTaller(end);
    return { ...column, ...best };
  }
}

/** The layout in force. No device reports one yet, so every page has the whole window and the bar stays hidden. */
export const vozLayout = observable.box(VozLayout.empty, { deep: false });
