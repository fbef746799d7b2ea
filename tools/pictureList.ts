import { existsSync, readdirSync } from "node:fs";
import type { Plugin } from "vite";

const NAME = "virtual:pictures";

/** Tells the app which pictures there are, so that it never asks the server for a variant that nobody drew. */
export const pictureList = (): Plugin => ({
  name: "picture-list",
  resolveId: (id) => (id === NAME ? `\0${NAME}` : undefined),
  load: (id) => (id === `\0${NAME}` ? `export default ${JSON.stringify(pictures())}` : undefined),
});

const pictures = () =>
  (existsSync("assets") ? readdirSync("assets", { recursive: true, encoding: "utf8" }) : [])
    .filter((path) => /\.(svg|png|webp|jpg)$/.test(path))
    .map((path) => `assets/${path}`)
    .sort();
