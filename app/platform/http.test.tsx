/*
 * Runs the real `http` against the server that serves the test page, fetching one file from it.
 * The cases change single fields of a shared request and check the answer, or the kind of failure.
 */
import { expect, test } from "vitest";
import { http } from "./http.ts";

const request = {
  method: "GET",
  url: "/package.json",
  headers: { source: "1" },
  connectTimeout: 5000,
  sendTimeout: 5000,
  receiveTimeout: 5000,
};

test("an answer comes whole, whatever its status", async () => {
  const { status, text } = await http.send(request);
  expect(status).toBe(200);
  expect(text).toContain('"tesmir"');
});

test("an answer is heard while it comes, and given up", async () => {
  const heard: string[] = [];
  const { text } = await http.send({ ...request, onText: (soFar) => heard.push(soFar) });
  expect(heard.at(-1)).toBe(text);
  const stop = new AbortController();
  const answer = http.send({ ...request, signal: stop.signal });
  // `send` has already started the request synchronously, so this aborts one under way.
  stop.abort();
  await expect(answer).rejects.toMatchObject({ kind: "cancelled" });
});

// Without a body the first limit is the larger of the connect and receive limits, so both must be
// 0; with a body the connect limit runs alone.
test.each([
  ["no server", "connectionError", { url: "http://127.0.0.1:1/" }],
  ["no answer in time", "receiveTimeout", { connectTimeout: 0, receiveTimeout: 0 }],
  ["no way to send in time", "connectTimeout", { method: "POST", body: "x", connectTimeout: 0 }],
])("%s is told as its kind", async (_name, kind, change) => {
  await expect(http.send({ ...request, ...change })).rejects.toMatchObject({ kind });
});
