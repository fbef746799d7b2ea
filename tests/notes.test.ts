import { expect, test } from "vitest";
import { openChartTab, openFirstChart, openServer } from "./openApp.ts";

test("what somebody judges, notes and remembers of a person is there after a reload", async () => {
  const page = await openFirstChart(await openServer({ now: () => Date.parse("2026-04-08T12:00+08:00") }));
  const sheet = () => page.getByRole("dialog").last();
  const confirm = async () => {
    const title = await sheet().getByRole("heading").first().innerText();
    await sheet().getByRole("button", { name: "确定", exact: true }).click();
    await page.getByRole("dialog", { name: title }).waitFor({ state: "detached" });
  };

  const info = await openChartTab(page, "信息", 0);
  await info.getByRole("button", { name: /^格局/ }).click();
  await sheet().getByRole("button", { name: "七杀格" }).click();
  await confirm();
  await info.getByRole("button", { name: "格局 七杀格" }).waitFor();

  await info.getByRole("button", { name: "喜忌 编辑" }).click();
  const choose = async (role: string, element: string) => {
    await page.getByRole("dialog", { name: "喜忌" }).getByRole("button", { name: role }).click();
    await page.getByRole("dialog", { name: role }).getByRole("button", { name: element }).click();
  };
  const roles = { 喜神: "木", 用神: "火", 闲神: "土", 仇神: "金", 忌神: "水" };
  for (const [role, element] of Object.entries(roles)) await choose(role, element);
  await sheet().getByRole("button", { name: "是", exact: true }).click();
  await confirm();
  await info.getByRole("button", { name: /^喜神\s*木/ }).waitFor();

  const notes = await openChartTab(page, "笔记", 4);
  await notes.getByRole("button", { name: /^格局\s*七杀格/ }).waitFor();
  await notes.getByRole("button", { name: "展开其他信息" }).click();
  await notes.getByRole("button", { name: /^健康情况/ }).click();
  await sheet().getByRole("textbox").fill("换季易咳");
  await confirm();
  await notes.getByRole("button", { name: /^健康情况\s*换季易咳/ }).waitFor();

  await notes.getByRole("button", { name: "新建人生关键事件" }).click();
  await sheet().getByRole("button", { name: "升学" }).click();
  await sheet().getByRole("spinbutton", { name: "流年" }).press("ArrowUp");
  await sheet().getByRole("textbox").fill("考上大学");
  await confirm();
  await notes.getByText("考上大学").waitFor();

  const shown = async () => (await notes.innerText()).replaceAll(/\s+/g, " ");
  const before = await shown();
  expect(before).toContain("喜神 木");
  expect(before).toMatch(/2025 乙巳年 升学/);
  await page.reload();
  await openChartTab(page, "笔记", 4);
  await notes.getByText("考上大学").waitFor();
  await notes.getByRole("button", { name: "展开其他信息" }).click();
  expect(await shown()).toBe(before);
});
