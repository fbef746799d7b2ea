import type { ChildProcess } from "node:child_process";
import { expect, test, vi } from "vitest";
import { readTexts } from "./readTexts.ts";

const readers = vi.hoisted((): ChildProcess[] => []);
vi.mock("node:child_process", async (original) => {
  const { fork } = await original<typeof import("node:child_process")>();
  return { fork: (...how: Parameters<typeof fork>) => readers[readers.push(fork(...how)) - 1] };
});

test("a reader that died at rest is replaced", { timeout: 30_000 }, async () => {
  const answer = await readTexts(new Uint8Array());
  expect(answer).toHaveProperty("failure");
  const [first] = readers;
  await new Promise((gone) => first?.once("exit", gone).kill("SIGKILL"));
  expect(await readTexts(new Uint8Array())).toEqual(answer);
  readers[1]?.kill();
});
