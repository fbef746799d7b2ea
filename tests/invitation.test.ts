import { test } from "vitest";
import { agree, openApp, openMember, openServer } from "./openApp.ts";

test("whoever opens an invitation fills in a birth for the member who sent it, without an account", async () => {
  const clock = { now: Date.now() };
  const page = await openMember(await openServer({ now: () => clock.now }));
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const invite = async () => {
    await page.getByRole("button", { name: "更多" }).click();
    await page.getByRole("button", { name: "邀请填写" }).last().click();
  };
  await tab("排盘").click();
  const answer = page.waitForResponse(/invitation\/add/);
  await invite();
  const { data } = await (await answer).json();
  const card = page.getByRole("dialog", { name: "分享" });
  await card.getByRole("img", { name: "二维码" }).waitFor();
  await card.getByText("其他设备无法填写").waitFor();
  await card.getByRole("button", { name: "取消" }).click();
  await page.context().setOffline(true);
  await invite();
  await page.getByText("网络连接失败，请检查网络设置").first().waitFor();
  await page.context().setOffline(false);

  const guest = await openApp(data.qrcode);
  await agree(guest);
  await guest.getByText(`${data.name}邀请您填写生辰档案`).waitFor();
  await guest.getByRole("textbox", { name: "姓名" }).fill("王小明");
  await guest.getByRole("button", { name: /^出生时间/ }).click();
  await guest.getByRole("button", { name: "确定" }).click();
  await guest.reload();
  await guest.getByRole("button", { name: /^出生时间.*\d/ }).waitFor();
  await guest.getByRole("button", { name: "提交" }).click();
  await guest.getByText("已送达").waitFor();
  clock.now += 2 * 3600_000;
  await guest.reload();
  await guest.getByText("已送达").waitFor();
  await guest.getByRole("button", { name: "再填一位" }).click();
  await guest.getByText("邀请已失效").waitFor();

  await tab("档案").click();
  await page.getByRole("button", { name: /^王小明.*邀请/ }).waitFor();
});
