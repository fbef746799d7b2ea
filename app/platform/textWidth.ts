let canvas: CanvasRenderingContext2D | null = null;

/** How wide a text is in a CSS font ("14px serif"), in CSS pixels. */
export function textWidth(text: string, font: string): number {
  canvas ??= document.createElement("canvas").getContext("2d");
  if (!canvas) return 0;
  canvas.font = font;
  return canvas.measureText(text).width;
}
