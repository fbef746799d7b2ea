import { expect, test } from "vitest";
import { enterCode, openMember, openServer } from "./openApp.ts";

test("a question to Qimen: two moments, what is kept beside them, what the books say, and its deletion", async () => {
  const server = await openServer();
  const page = await openMember(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name });
  // What is closing below a new sheet may still be there.
  const confirm = () => page.getByRole("button", { name: "确定", exact: true }).last().click();
  const isShown = (text: string | RegExp) => page.getByText(text).first().waitFor();

  // Nobody has allowed the app to know where it is, and the chart starts all the same.
  await page.goto(`${server.url}/qimen/index`);
  await button("排盘时间").click();
  await page.getByRole("textbox").fill("202402041635");
  await page.getByRole("textbox").press("Enter");
  await confirm();
  await page.locator("[data-key=place]").click();
  await page.getByRole("dialog", { name: "排盘地点" }).getByRole("button", { name: "取消" }).click();
  await button("开始排盘").click();

  const palaces = page.getByRole("button", { name: /宫 .*地盘/ });
  await palaces.first().waitFor();
  const read = await palaces.evaluateAll((cells) => cells.map((cell) => cell.getAttribute("aria-label")));
  expect(read).toEqual([
    "巽四宫 六合 天柱 惊门 天盘乙 地盘癸",
    "离九宫 白虎 天心 开门 天盘丙 地盘己",
    "坤二宫 玄武 天蓬 休门 天盘庚 地盘丁辛",
    "震三宫 太阴 天芮 死门 天盘丁辛 地盘壬",
    "中五宫 地盘丁",
    "兑七宫 九地 天任 生门 天盘戊 地盘乙",
    "艮八宫 螣蛇 天英 景门 天盘己 地盘戊",
    "坎一宫 值符 天辅 杜门 天盘癸 地盘庚",
    "乾六宫 九天 天冲 伤门 天盘壬 地盘丙",
  ]);

  await button(/^坎一宫/).click();
  await isShown("太白入网");
  await button("我知道了").click();
  await button("1080局解").click();
  await isShown(/阳遁八局，庚申时/);
  // Its text is too short to reach the top.
  await button("凶格").click();
  await page.locator("[aria-current=true]", { hasText: "凶格" }).waitFor();
  await page.goBack();

  await button("年命").click();
  await page.getByRole("textbox").fill("198401201200");
  await page.getByRole("textbox").press("Enter");
  await confirm();
  await isShown("癸亥(1983)");
  await button("断法").click();
  await button("求财").click();
  await page.getByText(/^戊为资本/).click();
  await confirm();
  await isShown("求财-用神");
  await button("笔记").click();
  await page.getByRole("textbox").fill("明日再看");
  await confirm();
  await isShown("明日再看");

  await button("新增").click();
  await button("自定").click();
  await button("阴五局").click();
  await button("开始排盘").click();
  await isShown("阴遁五局");

  await page.reload();
  await isShown("阴遁五局");
  await button("删除 时间2").click();
  await page.getByRole("dialog").getByText("确认删除时间2及其笔记吗？").waitFor();
  await page.getByRole("dialog").getByRole("button", { name: "取消" }).click();
  await button(/^时间1/).click();
  await isShown("明日再看");
  await isShown("求财-用神");

  await page.goto(`${server.url}/qimen/record`);
  await isShown("拆补转盘-阳八");
  await button(/自定转盘-阴五/).click();
  await page.locator("[aria-current=true]", { hasText: "时间2" }).waitFor();
  await page.goBack();
  await page.getByRole("button", { name: "删除", exact: true }).click();
  await page.getByRole("dialog").getByRole("button", { name: "删除" }).click();
  await isShown("暂无记录");
});

test("whoever logs in only when a chart starts has it raised by their own habit", async () => {
  const server = await openServer();
  const page = await openMember(server, "13800000019");
  const button = (name: string) => page.getByRole("button", { name, exact: true });

  await page.goto(`${server.url}/qimen/index`);
  await button("阴盘").click();
  await button("飞盘").click();
  await button("开始排盘").click();
  await button("阴盘 - 飞盘").waitFor();
  await page.goto(`${server.url}/info`);
  await button("退出").click();
  await button("确认").click();
  await page.waitForURL(/\/login/);

  await page.goto(`${server.url}/qimen/index`);
  await button("开始排盘").click();
  await enterCode(page, server.codes, "13800000019");
  await button("阴盘 - 飞盘").waitFor();
});
