import { expect, test } from "vitest";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { AnnualReportBannerState } from "./AnnualReportBannerState.ts";

const PATH = "/member/reports/entry-config";

async function start(entry: object, stored?: Record<string, string>) {
  const device = fakePlatform({ http: fakeHttp({ [PATH]: entry }), ...(stored && { stored }) });
  setPlatform(device);
  const banner = new AnnualReportBannerState();
  await device.clock.advance(20);
  return { device, banner };
}

test.each([
  [{ visible: true, jumpType: "1", jumpUrl: "/calendar" }, true],
  [{ visible: true, jumpType: 1, jumpUrl: "//elsewhere.test" }, false],
  [{ visible: true, jumpType: 1, jumpUrl: "" }, false],
  [{ visible: true, jumpType: 2, jumpUrl: "https://tesmir.test/annual" }, true],
  [{ visible: true, jumpType: 2, jumpUrl: "/annual" }, false],
  [{ visible: true, jumpType: 3, jumpUrl: "/calendar" }, false],
  [{ visible: 1, jumpType: 1, jumpUrl: "/calendar" }, false],
])("the banner of %j", async (entry, isShown) => expect((await start(entry)).banner.entry !== undefined).toBe(isShown));

const entry = { visible: true, jumpType: 1, jumpUrl: "/calendar" };
const YEAR = 366 * 86_400_000;

test("once closed it stays away, and nobody asks for it again before the next year", async () => {
  const { device, banner } = await start(entry);
  banner.dismiss();
  expect(banner.entry).toBeUndefined();
  setPlatform(device);
  const next = new AnnualReportBannerState();
  await device.clock.advance(20);
  expect(next.entry).toBeUndefined();
  expect(device.http.sent.filter(({ path }) => path === PATH)).toHaveLength(1);
  await device.clock.advance(YEAR);
  const later = new AnnualReportBannerState();
  await device.clock.advance(20);
  expect(later.entry).toBeDefined();
});

test("one that was closed when no year was kept was that of 2027", async () => {
  const stored = { privacy_policy_agreed: "true", annual_report_report1_entry_dismissed: "true" };
  const { device, banner } = await start(entry, stored);
  expect(banner.entry).toBeUndefined();
  await device.clock.advance(4 * YEAR);
  const later = new AnnualReportBannerState();
  await device.clock.advance(20);
  expect(later.entry).toBeDefined();
});
