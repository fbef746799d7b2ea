import { expect, test } from "vitest";
import { testServer } from "../testServer.ts";

test("the agreements open where the app is told, in its script and in its light", async () => {
  const server = await testServer();
  for (const [headers, title] of [
    [{}, "隐私政策"],
    [{ "Accept-Language": "zh-hant" }, "隱私政策"],
  ] as const) {
    const { data } = await server.as("", headers)<{ ys: string; yh: string }>("/sizhu/agreementUrl");
    expect(await (await server.app.request(data.ys)).text()).toContain(`<h1>${title}</h1>`);
    expect((await server.app.request(data.yh)).status).toBe(200);
  }
  expect(
    await (await server.app.request("/userAgreement", { headers: { "Accept-Language": "zh-TW,en" } })).text(),
  ).toContain("<h1>使用者服務協議</h1>");
  for (const [asked, scheme] of [
    ["", "light dark"],
    ["?mode=dark", "dark"],
    ["?script=hant&mode=light", "light"],
    ["?mode=%22%3E", "light dark"],
  ])
    expect(await (await server.app.request(`/userAgreement${asked}`)).text()).toContain(`content="${scheme}"`);
});
