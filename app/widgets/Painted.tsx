import { autorun, observable } from "mobx";
import { useContext, useLayoutEffect, useRef, useState } from "react";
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
  const [size] = useState(() => observable.box<Size>({ width: 0, height: 0 }, { deep: false }));
  useLayoutEffect(() => {
    if (!canvas.current) return;
    // It tells the size before the next frame is drawn. To ask for it would lay out the page once more.
    const resize = new ResizeObserver(([entry]) => {
      if (entry) size.set({ width: entry.contentRect.width, height: entry.contentRect.height });
    });
    resize.observe(canvas.current);
    // Drawing a text fetches its font; until that has come, another one stands in.
    const repaint = () => size.set({ ...size.get() });
    document.fonts.addEventListener("loadingdone", repaint);
    return () => {
      resize.disconnect();
      document.fonts.removeEventListener("loadingdone", repaint);
    };
  }, [size]);
  useLayoutEffect(() => {
    const context = canvas.current?.getContext("2d");
    return autorun(() => {
      const { width, height } = size.get();
      if (!context || width === 0 || height === 0) return;
      prepare(context, { width, height }, Math.max(devicePixelRatio, minScale));
      paint(context, { width, height }, input);
    });
  }, [size, paint, input, minScale]);
  return <canvas ref={canvas} className={styles.canvas} aria-hidden />;
}

/** Clears the canvas and gives it so many dots for each of its pixels. */
function prepare(context: CanvasRenderingContext2D, size: Size, scale: number) {
  const { canvas } = context;
  const [width, height] = [Math.round(size.width * scale), Math.round(size.height * scale)];
  if (canvas.width === width && canvas.height === height) context.reset();
  else Object.assign(canvas, { width, height });
  context.scale(scale, scale);
}
