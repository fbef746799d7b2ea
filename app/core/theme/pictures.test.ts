/*
 * Searches the app's source text for quoted icon and image paths and checks that paint() returns a
 * picture for each.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { paint } from "../../../tools/pictures.ts";

test("every picture that the code names is there", () => {
  const pictures = paint();
  // The extension is swapped: "assets/icons/right_icon.png" in the code asks for
  // "assets/icons/right_icon.svg".
  const missing = readdirSync("app", { recursive: true, encoding: "utf8" })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|gallery/.test(file))
    .flatMap((file) =>
      [...readFileSync(`app/${file}`, "utf8").matchAll(/"(assets\/(?:icons|images)\/[\w/]+)\.\w+"/g)]
        .filter(([, name]) => !pictures.has(`${name}.svg`))
        .map(([path]) => `${file}: ${path}`),
    );
  expect(missing).toEqual([]);
});
