import type { ChildProcess } from "node:child_process";
import { expect, test, vi } from "vitest";
import { readTexts } from "./readTexts.ts";

const readers = vi.hoisted((): ChildProcess[] => []);
vi.mock("node:child_process", async (original) => {
  const { fork } = await original<typeof import("node:child_process")>();
  return { fork: (...how: Parameters<typeof fork>) => readers[readers.push(fork(...how)) - 1] };
});

test("a reader that dies takes one picture with it, and at rest none", { timeout: 30_000 }, async () => {
  const answer = await readTexts(new Uint8Array());
  expect(answer).toHaveProperty("failure");
  await new Promise((gone) => readers[0]?.once("exit", gone).kill("SIGKILL"));
  expect(await readTexts(new Uint8Array())).toEqual(answer);

  readers[1]?.kill("SIGKILL");
  await expect(readTexts(new Uint8Array(5_000_000))).rejects.toThrow();
  expect(await readTexts(new Uint8Array())).toEqual(answer);
  readers[2]?.kill();
});
