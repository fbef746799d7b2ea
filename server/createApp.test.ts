import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { testServer } from "./testServer.ts";

const appFolder = mkdtempSync(join(tmpdir(), "tesmir-app-"));
let server: Awaited<ReturnType<typeof testServer>>;

beforeAll(async () => {
  mkdirSync(join(appFolder, "hashed"));
  writeFileSync(join(appFolder, "index.html"), "the app");
  writeFileSync(join(appFolder, "hashed/main-1a2b3c4d.js"), "run()".repeat(1000));
  server = await testServer({ appFolder });
});
afterAll(() => {
  server.close();
  rmSync(appFolder, { recursive: true });
});

test.each(["/", "/detail?archiveId=3", "/ziwei/note", "/member/info/baseInfo"])(
  "a browser at %s gets the app",
  async (path) => {
    const page = await server.app.request(path, { headers: { Accept: "text/html,*/*" } });
    expect(await page.text()).toBe("the app");
    expect(page.headers.get("Cache-Control")).toBe("no-cache");
    expect(page.headers.get("Content-Security-Policy")).toContain(
      "default-src 'none'; script-src 'self'; style-src 'self'",
    );
  },
);

test("files are kept for good when their name changes with them, and a missing one is missing", async () => {
  const script = await server.app.request("/hashed/main-1a2b3c4d.js", { headers: { "Accept-Encoding": "gzip" } });
  expect(script.headers.get("Cache-Control")).toContain("immutable");
  expect(script.headers.get("Content-Encoding")).toBe("gzip");
  expect((await server.app.request("/hashed/main-00000000.js")).status).toBe(404);
  expect((await server.app.request("/../package.json")).status).toBe(404);
  expect((await server.app.request("/no-such-agreement", { method: "HEAD" })).status).toBe(404);
});

test.each([
  ["http://localhost:8080/", 200],
  ["http://192.168.1.20:8080/", 200],
  ["http://[::1]:8080/", 200],
  ["http://tesmir.example.com:8080/", 421],
])("opened as %s the answer is %i", async (address, status) => {
  expect((await server.app.request(address)).status).toBe(status);
});

test("answers stay in no cache", async () => {
  const connection = { incoming: { socket: { remoteAddress: "192.0.2.1" } } };
  const answer = await server.app.request("/member/archive/hasBenRen", { headers: { sessionId: "" } }, connection);
  expect([answer.status, answer.headers.get("Cache-Control")]).toEqual([200, "no-store"]);
});

test.each([
  ["http://localhost", "http://localhost"],
  ["https://elsewhere.test", null],
])("a page of %s may ask: %s", async (origin, allowed) => {
  const headers = {
    Origin: origin,
    "Access-Control-Request-Method": "GET",
    "Access-Control-Request-Headers": "sessionId",
  };
  const answer = await server.app.request("/member/info/baseInfo", { method: "OPTIONS", headers });
  expect(answer.headers.get("Access-Control-Allow-Origin")).toBe(allowed);
});

test("a question without an answer is refused in plain words", async () => {
  expect(await server.visitor("/detail")).toEqual({
    code: 404,
    success: false,
    msg: "服务器尚未提供此功能",
    data: null,
  });
});

test("a session that nobody has is none", async () => {
  expect(await server.as("made up")("/member/info/baseInfo")).toMatchObject({ code: 403, success: false });
});
