import type { ReactNode } from "react";
import type { Change, ShownRecord } from "./ShownRecord.ts";

/** What is sent to others of a tab: a view 375 wide. */
export interface ChartPicture {
  /** With a QR code that leads to the record, if there is one. */
  content(qrText?: string): ReactNode;
  readonly fileNamePrefix: string;
  /** Nothing in it tells whose chart it is. */
  readonly isAnonymous?: boolean;
}

/** The state of a tab on the detail page. The page makes it, tells it when to load, and disposes of it. */
export interface DetailTab {
  /** Called first when the tab is made. It ends with the load, also with a failed one, which the tab itself shows. */
  load(change: Change): Promise<unknown>;
  /** What a shared picture of the tab shows; undefined until there is something to show. */
  readonly shareData?: unknown;
  /** The same as a view; it takes the place of `shareData`. */
  readonly picture?: ChartPicture | undefined;
  /** The birth time that the tab shows in place of the stored one, as 1990-01-30 12:00:00; undefined when it is the same. */
  readonly changedBirthTime?: string | undefined;
  /** Told when the chart system of the tab has come into sight and the tab has loaded. */
  readonly shown?: (() => unknown) | undefined;
  dispose?(): void;
}

/** What a feature offers the detail page for one of its places: a four-pillar tab, or a whole chart system. */
export interface DetailPart {
  open(record: ShownRecord): { tab: DetailTab; view: ReactNode };
  /** Holds the place while the page slides in. */
  skeleton?: ReactNode;
}
