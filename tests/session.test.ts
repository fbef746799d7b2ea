import { expect, test } from "vitest";
import { agree, enterCode, logIn, openApp, openFirstChart, openServer } from "./openApp.ts";

const halfYear = 200 * 24 * 3600_000;

test("an expired session opens one login page for all that was asked, and everything is asked once more", async () => {
  let now = Date.now();
  const { url, codes } = await openServer({ now: () => now });
  const page = await openApp(url);
  const asked: string[] = [];
  page.on("request", (request) => asked.push(new URL(request.url()).pathname));
  const questions = () =>
    asked.filter((path) => ["/sys/message/list", "/sys/message/unReadNums"].includes(path)).sort();
  const loginPages = () => page.getByPlaceholder("请输入手机号").count();
  await agree(page);
  await page.getByRole("navigation").getByRole("button", { name: "我的" }).click();
  await logIn(page, codes, "13800000006");

  now += halfYear;
  await page.getByRole("button", { name: "消息" }).click();
  await expect.poll(loginPages).toBe(1);
  await expect.poll(questions).toEqual(["/sys/message/list", "/sys/message/unReadNums"]);
  await enterCode(page, codes, "13800000006");
  await page.getByRole("heading", { name: "消息" }).waitFor();
  await expect.poll(questions).toHaveLength(4);

  now += halfYear;
  await page.goBack();
  await page.getByRole("button", { name: "消息" }).click();
  await expect.poll(loginPages).toBe(1);
  await page.goBack();
  // Nobody stays before a list that only members have.
  await expect.poll(loginPages).toBe(0);
  await page.getByRole("button", { name: "消息" }).click();
  await expect.poll(loginPages).toBe(1);

  // Phones reload a tab while its user looks up the code.
  await page.reload();
  await enterCode(page, codes, "13800000006");
  await page.getByText("欢迎使用Tesmir").waitFor();
  expect(await loginPages()).toBe(0);
});

test("what is typed in a form waits for its member over reloads and an expired session, and nobody else finds it", async () => {
  let now = Date.now();
  const server = await openServer({ now: () => now });
  const page = await openFirstChart(server);
  const record = new URL(page.url()).searchParams.get("archiveId");
  // The main page below has the same form.
  const name = page.getByPlaceholder("请输入姓名").last();
  await page.goto(`${server.url}/edit-archive?id=${record}`);
  await expect.poll(() => name.inputValue()).toBe("李白");
  await name.fill("杜甫");
  await page.reload();
  await expect.poll(() => name.inputValue()).toBe("杜甫");

  now += halfYear;
  await page.reload();
  await enterCode(page, server.codes, "13800000010");
  await expect.poll(() => name.inputValue()).toBe("杜甫");

  now += halfYear;
  await page.getByRole("button", { name: "保存" }).click();
  await enterCode(page, server.codes, "13800000011");
  await page.getByRole("button", { name: /^开始排盘/ }).waitFor();
  expect([new URL(page.url()).pathname, await name.inputValue()]).toEqual(["/", ""]);
});
