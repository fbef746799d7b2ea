import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { LoadedChart } from "../detail/LoadedChart.ts";
import { ShownRecord } from "../detail/ShownRecord.ts";
import { ChartPage } from "./ChartPage.tsx";

async function openChart(name: string, startsAtPillars = false) {
  await page.viewport(390, 400);
  const record = new ShownRecord("7");
  const loaded = new LoadedChart<{ name: string }>(record);
  await loaded.load(Promise.resolve({ name }));
  const chart = { tab: { record, loaded, load: () => {} }, skeleton: null, startsAtPillars };
  await openInTest(
    <div style={{ height: 400 }}>
      <ChartPage {...chart} pillars={<p data-key="pillars" style={{ height: 190 }} />}>
        <p style={{ height: 2000 }} />
      </ChartPage>
    </div>,
  );
  const pillars = document.querySelector("[data-key=pillars]") as HTMLElement;
  const scroller = pillars.parentElement?.parentElement as HTMLElement;
  const fromTop = () => pillars.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  return { pillars, scroller, fromTop };
}

test.each(["张明", "张".repeat(60)])(
  "a page that starts at the pillars has all of its header above them",
  async (name) => {
    const { scroller, fromTop } = await openChart(name, true);
    expect(fromTop()).toBe(0);
    scroller.scrollTop -= 10;
    expect(Math.round(fromTop())).toBe(10);
  },
);

test("pillars stay at the top while they leave half of the screen to what is read below them", async () => {
  const { pillars, scroller, fromTop } = await openChart("张明");
  scroller.scrollTop = 600;
  await expect.poll(fromTop).toBe(0);
  pillars.style.height = "210px";
  await expect.poll(fromTop).toBeLessThan(-210);
});
