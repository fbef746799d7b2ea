import { serveStatic } from "@hono/node-server/serve-static";
import { type Context, Hono } from "hono";

/** The built app. An address that names no file is a page of the app, and the app finds it itself: for whoever opens a page. */
export function appFiles(root: string) {
  const startPage = serveStatic({ root, path: "index.html", onFound: setCaching });
  return new Hono()
    .get("*", serveStatic({ root, precompressed: true, onFound: setCaching }))
    .get("/hashed/*", serveStatic({ root, precompressed: true, onFound: setCaching, rewriteRequestPath: ofLastBuild }))
    .get("*", async (c, next) => (opensPage(c) ? startPage(c, next) : c.notFound()));
}

/** Pages that were open before an update ask for the names of their own code. */
const ofLastBuild = (path: string) => `/last${path}`;

const opensPage = ({ req }: Context) => !/\.\w+$/.test(req.path) && req.header("accept")?.includes("text/html");

/** A name in "hashed/" changes with its content. The start page names them, so it is asked for each time. */
function setCaching(path: string, c: Context) {
  const caching = path.includes("/hashed/")
    ? "public, max-age=31536000, immutable"
    : path.endsWith(".html")
      ? "no-cache"
      : "max-age=3600";
  c.header("Cache-Control", caching);
}
