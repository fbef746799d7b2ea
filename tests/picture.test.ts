import { existsSync } from "node:fs";
import { expect, test } from "vitest";
import { openMember, openServer } from "./openApp.ts";

const births = [
  ["张伟", 0, "1990-03-05 14:20"],
  ["李秀英", 1, "1985-11-23 08:05"],
  ["王亚男", 1, "1962-正月-初五 12:00"],
  ["欧阳修远", 0, "2001-12-31 23:30"],
  ["陈晨", 1, "1978-06-30 05:45"],
  ["赵一鸣", 0, "2012-08-08 00:10"],
  ["刘洋", 0, "1999-01-01 18:00"],
  ["孙悦", 1, "1969-10-01 21:15"],
  ["周杰", 0, "1954-04-17 03:40"],
  ["吴桂兰", 1, "1988-08-18 16:08"],
] as const;

test("a picture of ten births in one archive brings the same ten into another", async ({ skip }) => {
  skip(!existsSync("node_modules/paddleocr"), "the optional packages that read pictures are not installed");
  const server = await openServer();
  const ask = async (sessionId: string, path: string, body?: object) => {
    const headers = { sessionId, "Content-Type": "application/json" };
    const question = body ? { method: "POST", headers, body: JSON.stringify(body) } : { headers };
    return (await (await fetch(server.url + path, question)).json()).data;
  };
  const session = async (mobile: string) => {
    await ask("", `/sms/code?mobile=${mobile}`);
    return (await ask("", "/sms/login", { mobile, code: server.codes.get(mobile) })).sessionId;
  };
  const rowsOf = async (sessionId: string) => {
    const { groups } = await ask(sessionId, "/member/archive/searchV2", {});
    const rows: Record<string, string>[] = groups.flatMap(
      ({ archiveVoList }: { archiveVoList: object[] }) => archiveVoList,
    );
    const lines = rows.map(({ name, gender, birthday, tianGan, diZhi }) =>
      [name, gender, birthday, tianGan, diZhi].join(),
    );
    return [...new Set(lines)].sort();
  };
  const open = (mobile: string) =>
    openMember(server, mobile, { viewport: { width: 390, height: 1500 }, deviceScaleFactor: 2 });

  const anna = await session("13800000032");
  const saved = births.map(([name, gender, birthTime]) => ({
    name,
    gender,
    birthTime,
    calendarType: /月/.test(birthTime) ? 1 : 0,
  }));
  await ask(anna, "/member/archive/batchSave", saved);
  const archive = await open("13800000032");
  await archive.getByRole("navigation").getByRole("button", { name: "档案" }).click();
  await archive.getByText("张伟", { exact: true }).first().waitFor();
  const buffer = await archive.screenshot({ type: "png" });

  const page = await open("13800000033");
  await page.getByRole("navigation").getByRole("button", { name: "排盘" }).click();
  await page.getByRole("button", { name: "更多" }).click();
  await page.getByRole("button", { name: "识图导入" }).click();
  await page.getByRole("button", { name: "开始拍照/上传图片" }).click();
  await page.getByLabel("从相册中选择").setInputFiles({ name: "archive.png", mimeType: "image/png", buffer });
  await page.getByText("共计识别 10 个").waitFor({ timeout: 240_000 });
  await page.getByRole("button", { name: "保存档案" }).click();
  await page.getByText("保存成功10个").waitFor();

  const imported = await rowsOf(await session("13800000033"));
  expect(imported).toHaveLength(10);
  expect(imported).toEqual(await rowsOf(anna));
});
