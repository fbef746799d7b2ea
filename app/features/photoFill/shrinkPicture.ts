import { sizeToSend } from "./sizeToSend.ts";

/** Runs on a thread of its own: takes a picture of any kind and answers it as a JPEG, or nothing when it is none. */
addEventListener("message", async ({ data: picture }: MessageEvent<Blob>) => {
  postMessage(await shrink(picture).catch(() => undefined));
});

async function shrink(picture: Blob): Promise<Blob> {
  const image = await createImageBitmap(picture);
  const { width, height } = sizeToSend(image);
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
  // A JPEG has no transparent places: they would be black.
  context.fillStyle = "#fff";
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = "high";
  context.drawImage(image, 0, 0, width, height);
  return canvas.convertToBlob({ type: "image/jpeg", quality: 0.85 });
}
