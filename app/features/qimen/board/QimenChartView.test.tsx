import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { QimenChartState } from "./QimenChartState.ts";
import { QimenChartCard, QimenChartView } from "./QimenChartView.tsx";

const birth = { year: 2024, month: 2, day: 4, hour: 18, minute: 35, qimenNote: "何时出行最为合适".repeat(9) };

async function openChart() {
  const http = fakeHttp({ "/member/archive/5": birth, "/member/qimen/duanfa/catalog": [] });
  setPlatform(fakePlatform({ http }));
  settingsInTest({});
  const state = new QimenChartState(new ShownRecord("5"));
  await state.load();
  return state;
}

test("a long note leaves the board on the screen", async () => {
  await page.viewport(390, 844);
  const state = await openChart();
  await openInTest(<QimenChartView state={state} />);
  await expect.element(page.getByText("何时出行")).toBeInTheDocument();
  const { right } = page
    .getByRole("button", { name: /^坤二宫/ })
    .element()
    .getBoundingClientRect();
  expect(right).toBeLessThan(390);
});

test("a picture says how the chart is raised, and has no buttons", async () => {
  const state = await openChart();
  await openInTest(
    <InPicture value={true}>
      <QimenChartCard state={state} />
    </InPicture>,
  );
  await expect.element(page.getByText("拆补 - 转盘")).toBeVisible();
  await expect.element(page.getByText("1080局解")).not.toBeInTheDocument();
  expect(document.querySelectorAll("[data-key=qimenMainChartCard] button")).toHaveLength(0);
});
