import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { serverTexts, traditionalCopy } from "../tools/makeTexts.ts";

const read = (path: string) => readFileSync(new URL(path, import.meta.url), "utf8");

test.each(serverTexts)("%s says the same in both scripts (else: npm run texts)", (path) => {
  expect(read(path.replace("hans", "hant"))).toBe(traditionalCopy(read(path)));
});
