import { writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";
import type { Plugin } from "vite";

const compress = promisify(brotliCompress);

/** Lays a smaller copy beside every built text file, which the server sends to browsers that can read it. */
export const precompress = (): Plugin => ({
  name: "precompress",
  apply: "build",
  enforce: "post",
  async writeBundle({ dir = "" }, bundle) {
    const texts = Object.values(bundle).filter(({ fileName }) => /\.(js|css|svg|json)$/.test(fileName));
    await Promise.all(
      texts.map(async (file) => {
        const text = file.type === "chunk" ? file.code : file.source;
        await writeFile(join(dir, `${file.fileName}.br`), await compress(text));
      }),
    );
  },
});
