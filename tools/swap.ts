import { cp, rename, rm } from "node:fs/promises";
import type { Plugin } from "vite";

/**
 * Builds beside the folder that is served and takes its place at once, so that nobody misses a file meanwhile. Pages that
 * are open go on with the code of the last build, which stays until the next one.
 */
export function swap(): Plugin {
  let served = "dist";
  return {
    name: "swap",
    apply: "build",
    enforce: "post",
    config({ build = {} }) {
      served = build.outDir ?? served;
      return { build: { outDir: `${served}-next` } };
    },
    writeBundle: {
      order: "post",
      sequential: true,
      async handler({ dir = "" }) {
        const old = `${served}-old`;
        await rm(old, { recursive: true, force: true });
        await cp(`${served}/hashed`, `${dir}/last/hashed`, { recursive: true }).catch(ignoreMissing);
        await rename(served, old).catch(ignoreMissing);
        await rename(dir, served);
        await rm(old, { recursive: true, force: true });
      },
    },
  };
}

/** There is nothing yet before the first build. */
function ignoreMissing(error: NodeJS.ErrnoException) {
  if (error.code !== "ENOENT") throw error;
}
