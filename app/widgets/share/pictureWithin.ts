/** How good the JPEG may be, best first. When even the last is too large, the picture becomes smaller. */
const QUALITIES = [0.95, 0.9, 0.85, 0.75];
const STEP = 0.8;

/** A picture of at most so many bytes: the same when it is small enough, else a JPEG. */
export async function pictureWithin(picture: Blob, maxBytes: number): Promise<Blob> {
  if (picture.size <= maxBytes) return picture;
  let image = await createImageBitmap(picture);
  while (image.width > 1) {
    const canvas = new OffscreenCanvas(image.width, image.height);
    canvas.getContext("2d")?.drawImage(image, 0, 0);
    for (const quality of QUALITIES) {
      const smaller = await canvas.convertToBlob({ type: "image/jpeg", quality });
      if (smaller.size <= maxBytes) return smaller;
    }
    const resizeWidth = Math.max(1, Math.round(image.width * STEP));
    image = await createImageBitmap(image, { resizeWidth, resizeQuality: "high" });
  }
  throw new Error(`no picture of ${maxBytes} bytes`);
}
