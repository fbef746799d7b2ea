import { readFile } from "node:fs/promises";
import { Hono } from "hono";

/** What every page names that the app shows in a frame. */
export const webFiles = new Hono().get("/appChannel.js", async (c) =>
  c.body(await readFile(new URL("appChannel.js", import.meta.url), "utf8"), 200, { "Content-Type": "text/javascript" }),
);
