import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { InfoPicture } from "./InfoPicture.tsx";
import { InfoTabPage } from "./InfoTabPage.tsx";
import { InfoTabPageState } from "./InfoTabPageState.ts";

const info = {
  ...{ name: "李明", gender: 0, age: "26", yinli: "2001年四月廿八 巳时", yangli: "2001-05-20 10:30" },
  ...{ bjTime: "2001-05-20 10:30", ztime: "2001-05-20 10:19", birthAddress: "北京市 北京市 东城区" },
  ...{ birthJieQi: ["出生于", "立夏", "之后", "14天"], birthQianHouJieQi: ["立夏：2001-05-05 18:45"] },
  diZhi: ["巳", "巳", "寅", "巳"],
  birthTianTiJieQi: [
    "立春：2001-02-04 02:28",
    "立夏：2001-05-05 18:45",
    "出生公历：2001-05-20 10:30",
    "小满：2001-05-21 07:44",
  ],
  wuXing: [{ name: "火", num: 4, cangGanNum: 5, shiShen: "财星", ratio: 100 }],
  ...{ tongDang: "60", yiDang: "60" },
};

async function open(isMingRen = false, changes = {}) {
  setPlatform(fakePlatform({ http: fakeHttp({ "/member/archive/info/7": { ...info, ...changes } }) }));
  settingsInTest();
  const tab = new InfoTabPageState(new ShownRecord("7", isMingRen));
  await tab.load();
  return tab;
}

const isShown = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();
const isAbsent = (text: string) => expect.element(page.getByText(text, { exact: true })).not.toBeInTheDocument();

test("elements are counted with the hidden stems or without, and two parties share one bar", async () => {
  await openInTest(<InfoTabPage tab={await open()} />);
  await isShown("5个财星");
  await page.getByRole("switch", { name: "计藏干" }).click();
  await isShown("4个财星");
  const widths = [...document.querySelectorAll("[aria-label=同党异党] [style]")].map(
    (party) => party.getBoundingClientRect().width,
  );
  expect(widths[0]).toBeCloseTo(widths[1] ?? 0, 0);
  expect(page.getByText("60.00%").elements()).toHaveLength(2);
});

test("nobody asks how old the famous are, and an unknown sex is not told", async () => {
  await openInTest(<InfoTabPage tab={await open(true, { gender: null })} />);
  await isShown("生肖：");
  await isAbsent("年龄：");
  await isAbsent("性别：");
});

test("neither the tab nor its picture tells name, time or place behind a closed eye", async () => {
  const tab = await open();
  await openInTest(
    <div data-key="shown">
      <InfoTabPage tab={tab} />
      <InfoPicture tab={tab} />
    </div>,
  );
  await isShown("出生天体图");
  await page.getByRole("button", { name: "隐藏姓名和时间" }).first().click();
  await expect.element(page.getByRole("button", { name: "显示姓名和时间" }).first()).toBeVisible();
  expect(document.querySelector("[data-key=shown]")?.textContent).not.toMatch(/李|明|2001|廿八|北京市|14天/);
});

test.each([
  [{ birthSolarTime: "2001-05-20 10:30" }, "出生公历：2001-05-20 10:30"],
  [{ birthSolarTime: "2001-05-19 21:30" }, "出生（北京标准时）：2001-05-20 10:30"],
  [{ birthSolarTime: "2001-05-19 21:30", hourUnknown: 1 }, "出生公历：2001-05-19 时辰不详"],
])("a birth among the solar terms is no other date of birth: %o", async (changes, line) => {
  await openInTest(<InfoTabPage tab={await open(false, changes)} />);
  await isShown(line);
});
