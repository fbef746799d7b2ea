import type { ReactNode } from "react";
import type { Change, ShownRecord } from "./ShownRecord.ts";

/** What a chart shows in a picture that its reader shares. */
export interface ChartPicture {
  /** Its cards, made of the same parts as on the screen. */
  readonly content: ReactNode;
  readonly fileNamePrefix: string;
  /** Name and time are hidden, so nothing in the picture may lead to them. */
  readonly isAnonymous?: boolean;
  /** It is the chart of noon, and says so. */
  readonly hourUnknown?: 1 | undefined;
}

/** The state of a tab on the detail page. The page makes it, tells it when to load, and disposes of it. */
export interface DetailTab {
  /** Called first when the tab is made. It ends with the load, also with a failed one, which the tab itself shows. */
  load(change: Change): Promise<unknown>;
  /** Hours between the stored birth time and the one that the tab shows and whoever leaves it may save. */
  readonly unsavedHours?: number | undefined;
  /** Told when the chart system of the tab has come into sight and the tab has loaded. */
  readonly shown?: (() => unknown) | undefined;
  dispose?(): void;
}

/** A tab that is open: what it knows, how it looks on the screen, and how in a picture. */
export interface OpenedTab {
  tab: DetailTab;
  view: ReactNode;
  /** Undefined while there is nothing to show. */
  picture: () => ChartPicture | undefined;
}

/** What a feature offers the detail page for one of its places: a four-pillar tab, or a whole chart system. */
export interface DetailPart {
  open(record: ShownRecord): OpenedTab;
  /** Holds the place while the page slides in. */
  skeleton?: ReactNode;
}
