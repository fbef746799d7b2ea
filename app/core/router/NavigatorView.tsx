import { observer } from "mobx-react-lite";
import { type RefObject, useId, useLayoutEffect, useRef } from "react";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { keepDoubleTap, type Tap } from "./keepDoubleTap.ts";
import type { Navigator } from "./Navigator.ts";
import styles from "./NavigatorView.module.css";
import type { Page } from "./Page.ts";
import { CurrentPage } from "./usePage.ts";
import { useSwipeBack } from "./useSwipeBack.ts";

/** Every open page stays mounted and keeps its size; only the front one can be touched. */
export const NavigatorView = observer(function NavigatorView({ navigator }: { navigator: Navigator }) {
  const { stack, leaving, top } = navigator;
  const lastOpaque = stack.findLastIndex((page) => page.kind === "page");
  const tapped = useRef<Tap>(undefined);
  const pages = [...stack, ...leaving].sort((a, b) => a.key - b.key);
  return pages.map((page) => {
    const place = stack.indexOf(page);
    const state = place < 0 ? "leaving" : place < lastOpaque ? "covered" : "open";
    return (
      <CurrentPage key={page.key} value={page}>
        <Layer page={page} navigator={navigator} state={state} front={page === top} tapped={tapped} />
      </CurrentPage>
    );
  });
});

interface LayerProps {
  page: Page;
  navigator: Navigator;
  state: "open" | "covered" | "leaving";
  front: boolean;
  /** The last tap that was heard. */
  tapped: RefObject<Tap | undefined>;
}

function Layer({ page, navigator, state, front, tapped }: LayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  const focused = useRef<Element | null>(null);
  const modal = page.kind !== "page";
  // What is closed is no dialog any more, though it may still be seen.
  const hasHeading = state !== "leaving" && modal && page.kind !== "bare";
  const headingId = useId();
  const first = page === navigator.stack[0];
  useSwipeBack(layer, page, front && page.kind === "page" && !first);

  // Keyboard and screen reader follow the front page, and find their place again when they come back to it. Before its
  // first picture a whole page would be laid out once more for that; a dialog hears the next key already.
  useLayoutEffect(() => {
    const element = layer.current;
    if (!front || !element) return;
    let isFront = true;
    const takeFocus = () => {
      if (!isFront) return;
      const { current: place } = focused;
      focused.current = null;
      if (!element.contains(document.activeElement))
        (place instanceof HTMLElement ? place : element).focus({ preventScroll: true });
    };
    if (modal) takeFocus();
    else afterPaint(takeFocus);
    return () => {
      isFront = false;
      // A page that is covered again before it took the keyboard still knows its place.
      if (element.contains(document.activeElement)) focused.current = document.activeElement;
    };
  }, [front, modal]);

  // A screen reader announces a dialog or sheet by its heading. A bare view says itself what it is.
  useLayoutEffect(() => {
    if (hasHeading) layer.current?.querySelector("h2")?.setAttribute("id", headingId);
  }, [hasHeading, headingId]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the key leaves whatever stands over a page
    <div
      ref={layer}
      className={styles.layer}
      data-kind={page.kind}
      data-state={state}
      data-transition={first ? "none" : modal ? "fade" : page.transition}
      inert={!front}
      tabIndex={-1}
      onClickCapture={(event) => keepDoubleTap(event, page, tapped)}
      onKeyDown={({ key, nativeEvent }) => modal && key === "Escape" && !nativeEvent.isComposing && navigator.back()}
      {...(hasHeading && { role: "dialog", "aria-modal": true, "aria-labelledby": headingId })}
    >
      {modal && (
        <div
          className={styles.barrier}
          style={{ background: page.barrierColor }}
          onClick={() => page.barrierDismissible && page.close()}
          aria-hidden
        />
      )}
      <div className={styles.content}>{page.view}</div>
    </div>
  );
}
