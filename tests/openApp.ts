import { type BrowserContextOptions, chromium, type Page } from "playwright";
import { afterAll, expect } from "vitest";
import { startServer } from "#server/startServer.ts";
import { findChromium } from "../tools/findChromium.ts";

/** A test can hold up what a page asks for only where no worker asks in its place. */
const phone: BrowserContextOptions = {
  ...{ viewport: { width: 390, height: 844 }, hasTouch: true, locale: "zh-CN" },
  serviceWorkers: "block",
};

/** For what the worker does. */
export const withWorker: BrowserContextOptions = { serviceWorkers: "allow" };

const closing: (() => Promise<unknown>)[] = [];
afterAll(async () => {
  for (const close of closing.reverse()) await close();
});

/** A server of its own for a test file, with the codes that it would print. */
export async function openServer(settings: Parameters<typeof startServer>[0] = {}) {
  const codes = new Map<string, string>();
  const server = await startServer({ ...settings, deliverCode: (to, code) => void codes.set(to, code) });
  closing.push(() => server.close());
  return { ...server, codes };
}

/** The built app in a browser of its own. Whatever breaks its security policy or throws fails the test at the end. */
export async function openApp(url: string, options: BrowserContextOptions = {}): Promise<Page> {
  const browser = await chromium.launch({ executablePath: findChromium() ?? "" });
  const context = await browser.newContext({ ...phone, ...options });
  const faults: string[] = [];
  context.on("weberror", (error) => faults.push(error.error().message));
  await context.exposeFunction("reportFault", (fault: string) => void faults.push(fault));
  await context.addInitScript(() => {
    addEventListener("securitypolicyviolation", ({ violatedDirective, blockedURI }) =>
      (window as never as { reportFault(fault: string): void }).reportFault(`${violatedDirective} ${blockedURI}`),
    );
  });
  closing.push(async () => {
    await browser.close();
    expect(faults).toEqual([]);
  });
  context.setDefaultTimeout(30_000);
  const page = await context.newPage();
  await page.goto(url);
  return page;
}

/** The first start of everybody. */
export async function agree(page: Page) {
  await page.getByRole("button", { name: "同意并接受" }).click();
  await page.getByRole("dialog").waitFor({ state: "detached" });
}

/** From the page 我的. */
export async function logIn(page: Page, codes: Map<string, string>, mobile: string) {
  await page.getByRole("button", { name: "登录 / 注册" }).click();
  await enterCode(page, codes, mobile);
}

type Server = Awaited<ReturnType<typeof openServer>>;

/** The app of a new member, on the page 我的. */
export async function openMember({ url, codes }: Server, mobile = "13800000010", options?: BrowserContextOptions) {
  const page = await openApp(url, options);
  await agree(page);
  await page.getByRole("navigation").getByRole("button", { name: "我的" }).click();
  await logIn(page, codes, mobile);
  return page;
}

/** A new member before the chart of a first record, that of 李白. */
export async function openFirstChart(server: Server, options?: BrowserContextOptions) {
  const page = await openMember(server, undefined, options);
  await page.getByRole("navigation").getByRole("button", { name: "排盘" }).click();
  await page.getByPlaceholder("请输入姓名").fill("李白");
  await page.getByRole("button", { name: /^出生时间/ }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /^开始排盘/ }).click();
  // Nobody has asked yet whose the first record is.
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  return page;
}

/** A tab of a chart, once it stands still: a click while the tabs still slide would stop them. */
export async function openChartTab(page: Page, name: string, place: number) {
  const panel = page.getByRole("tabpanel").nth(place);
  await page.getByRole("tab", { name }).click();
  await expect.poll(async () => (await panel.boundingBox())?.x).toBe(0);
  return panel;
}

/** On the login page, with the code that the server sends. */
export async function enterCode(page: Page, codes: Map<string, string>, mobile: string) {
  codes.delete(mobile);
  await page.getByText("我已阅读并同意").click({ position: { x: 4, y: 4 } });
  await page.getByPlaceholder("请输入手机号").fill(mobile);
  await page.getByRole("button", { name: "发送验证码" }).click();
  await expect.poll(() => codes.get(mobile)).toBeDefined();
  await page.getByPlaceholder("请输入验证码").fill(codes.get(mobile) ?? "");
  await page.getByRole("button", { name: "登录", exact: true }).click();
  await page.getByPlaceholder("请输入验证码").waitFor({ state: "detached" });
}

/** A finger that goes sideways, slowly enough to be no flick; `rest` runs before it is lifted. */
export async function swipe(page: Page, from: number, to: number, rest = async () => {}, y = 400) {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number }[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  await touch("touchStart", { x: from, y });
  for (let step = 1; step <= 10; step++) {
    await touch("touchMove", { x: from + ((to - from) * step) / 10, y });
    await page.waitForTimeout(60);
  }
  await rest();
  await touch("touchEnd");
}
