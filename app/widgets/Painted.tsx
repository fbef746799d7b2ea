import { autorun, observable } from "mobx";
import { useContext, useLayoutEffect, useRef } from "react";
import styles from "./Painted.module.css";
import { InPicture } from "./Tappable.tsx";

export interface Size {
  width: number;
  height: number;
}

interface PaintedProps<Input> {
  /** Draws in CSS pixels on an empty canvas. What it reads of the theme, or of any other state, it follows. */
  paint: (context: CanvasRenderingContext2D, size: Size, input: Input) => void;
  input: Input;
}

/** Dots a pixel in what becomes a picture, which may have more of them than the screen. */
const PICTURE_SCALE = 3;

/** A drawing as large as its place. Screen readers pass it by: what it says must also stand in words. */
export function Painted<Input>({ paint, input }: PaintedProps<Input>) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const minScale = useContext(InPicture) ? PICTURE_SCALE : 0;
  useLayoutEffect(() => {
    const context = canvas.current?.getContext("2d");
    if (!context) return;
    const outside = observable.box(0);
    const repaint = () => outside.set(outside.get() + 1);
    const stop = autorun(() => {
      outside.get();
      const size = prepare(context, Math.max(devicePixelRatio, minScale));
      if (size.width > 0 && size.height > 0) paint(context, size, input);
    });
    const resize = new ResizeObserver(repaint);
    resize.observe(context.canvas);
    // Drawing a text fetches its font; until that has come, another one stands in.
    document.fonts.addEventListener("loadingdone", repaint);
    return () => {
      stop();
      resize.disconnect();
      document.fonts.removeEventListener("loadingdone", repaint);
    };
  }, [paint, input, minScale]);
  return <canvas ref={canvas} className={styles.canvas} aria-hidden />;
}

/** Clears the canvas and gives it so many dots for each of its pixels. */
function prepare(context: CanvasRenderingContext2D, scale: number): Size {
  const { canvas } = context;
  const { clientWidth: width, clientHeight: height } = canvas;
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  context.scale(scale, scale);
  return { width, height };
}
