import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { LoadedChart } from "../detail/LoadedChart.ts";
import { ShownRecord } from "../detail/ShownRecord.ts";
import { ChartPage } from "./ChartPage.tsx";

test("pillars stay at the top while they leave half of the screen to what is read below them", async () => {
  await page.viewport(390, 400);
  const record = new ShownRecord("7");
  const loaded = new LoadedChart<{ name: string }>(record);
  await loaded.load(Promise.resolve({ name: "张明" }));
  const tab = { record, loaded, load: () => {} };
  await openInTest(
    <div style={{ height: 400 }}>
      <ChartPage tab={tab} skeleton={null} pillars={<p data-key="pillars" style={{ height: 190 }} />}>
        <p style={{ height: 2000 }} />
      </ChartPage>
    </div>,
  );
  const pillars = document.querySelector("[data-key=pillars]") as HTMLElement;
  const scroller = pillars.parentElement?.parentElement as HTMLElement;
  scroller.scrollTop = 600;
  const fromTop = () => pillars.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  await expect.poll(fromTop).toBe(0);
  pillars.style.height = "210px";
  await expect.poll(fromTop).toBeLessThan(-210);
});
