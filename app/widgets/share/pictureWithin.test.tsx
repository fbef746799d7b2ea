import { expect, test } from "vitest";
import { pictureWithin } from "./pictureWithin.ts";

/** Noise, which no format makes much smaller. */
async function noise(side: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(side, side);
  const image = new ImageData(side, side);
  crypto.getRandomValues(image.data);
  canvas.getContext("2d")?.putImageData(image, 0, 0);
  return canvas.convertToBlob();
}

test("a picture too large for the messenger becomes a JPEG, and a smaller one if need be", async () => {
  const picture = await noise(100);
  expect(await pictureWithin(picture, picture.size)).toBe(picture);
  for (const [limit, width] of [
    [picture.size - 1, 100],
    [2000, expect.toSatisfy((width: number) => width < 100)],
  ]) {
    const smaller = await pictureWithin(picture, limit);
    expect([smaller.type, smaller.size <= limit]).toEqual(["image/jpeg", true]);
    expect((await createImageBitmap(smaller)).width).toEqual(width);
  }
});
