import type { Frame, Page } from "playwright";
import { expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { openFirstChart, openServer } from "./openApp.ts";

/** The frame in front, once its page can talk with the app. */
async function frameOf(page: Page): Promise<Frame> {
  const frame = await (await page.locator("iframe").last().elementHandle())?.contentFrame();
  if (!frame) throw new Error("There is no frame.");
  await frame.waitForFunction("window.appGoBack");
  return frame;
}

const open = async () => {
  const server = await openServer({ now: () => Date.parse("2027-01-01T12:00+08:00") });
  const page = await openFirstChart(server);
  return { ...server, page, back: () => page.getByRole("button", { name: "返回" }).last().click() };
};

/** Another record of the same member. */
async function addRecord(url: string, codes: Map<string, string>, name: string) {
  const ask = async (path: string, body?: object, sessionId = "") => {
    const headers = { sessionId, "Content-Type": "application/json" };
    return (await fetch(url + path, { headers, ...(body && { method: "POST", body: JSON.stringify(body) }) })).json();
  };
  const mobile = "13800000010";
  await ask(`/sms/code?mobile=${mobile}`);
  const { data } = await ask("/sms/login", { mobile, code: codes.get(mobile) });
  await ask("/member/archive/save", { ...ArchiveParams.blank, name, birthTime: "1990-05-20 10:30" }, data.sessionId);
}

test("a page in the frame opens some pages of the app, and may keep whoever goes back", async () => {
  const { url, page, back } = await open();
  await page.goto(`${url}/h5?title=协议&url=/userAgreement&sessionId=x&place=1`);
  const frame = await frameOf(page);
  expect(frame.url()).toMatch(/userAgreement\?place=1&script=hans&mode=light$/);
  expect(await frame.evaluate("typeof appShareReport")).toBe("undefined");
  await frame.evaluate("heard = []; onPageNavigated = (result) => heard.push(result); 0");

  expect(await frame.evaluate("appNavigateTo({ route: '/setting' }).catch((error) => error)")).toBe("不能打开此页面");
  expect(await frame.evaluate("appNavigateTo({}).catch(({ message }) => message)")).toContain("route");
  const chosen = frame.evaluate("appSelectArchive()");
  await page.locator("[data-key=name]:visible").click();
  expect(await chosen).toBe("1");
  expect(await frame.evaluate("heard")).toMatchObject([
    { success: false, route: "/setting" },
    { success: true, route: "/archive/select", result: "1" },
  ]);

  // A link of ours opens above, a foreign one in the browser.
  const follow = (href: string) =>
    frame.evaluate((href) => {
      const link = Object.assign(document.createElement("a"), { href, textContent: "链接" });
      document.body.append(link);
      link.click();
    }, href);
  await follow("/agreementImitate");
  await expect.poll(() => page.url()).toContain("agreementImitate");
  await back();
  await expect.poll(() => page.url()).toContain("userAgreement");
  const opened = page.waitForEvent("popup");
  await follow("https://elsewhere.invalid/");
  await (await opened).close();

  // Another window may say what it wants.
  await page.evaluate("postMessage('goBack', '*')");
  await frame.evaluate("onAppBackPressed = () => { asked = true; appCancelBack(); }; 0");
  await back();
  await frame.waitForFunction("window.asked");
  expect(page.url()).toContain("/h5?");
  // A page that thinks too long is left.
  await frame.evaluate("onAppBackPressed = () => {}; 0");
  await back();
  await expect.poll(() => page.url()).not.toContain("/h5?");
});

test("the annual report opens from its banner, leads to 小岚师兄 and to other people, and its link is for everybody", async () => {
  const { url, codes, page, back } = await open();
  await addRecord(url, codes, "王维");
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.goto(url);
  await page.getByRole("navigation").getByRole("button", { name: "发现" }).click();
  await page.getByRole("button", { name: /丁未年报/ }).click();
  const report = page.frameLocator("iframe");
  await report.getByRole("heading", { name: "丁未年报" }).waitFor();
  await report.getByRole("button", { name: "今年哪几个月顺？" }).click();
  await expect.poll(() => page.url()).toContain("/ai/chat?");
  await page.getByRole("article").getByText("今年哪几个月顺？").waitFor();
  await back();
  await report.getByRole("button", { name: "换个人看" }).click();
  await page.locator("[data-key=name]:visible", { hasText: "王维" }).click();
  await report.getByText("王维").first().waitFor();

  await report.getByRole("button", { name: "分享给朋友" }).click();
  await page.getByText("请先安装微信，链接已复制。它只能在本机打开").waitFor();
  const link = await page.evaluate(() => navigator.clipboard.readText());
  expect(link).toMatch(/\/report\/annual\?archiveId=r-[\w-]+$/);
  const shared = await (await fetch(link)).text();
  expect(shared).toContain("王维");
  expect(shared).not.toMatch(/换个人看|接着问/);
});
