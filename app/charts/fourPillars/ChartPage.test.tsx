import { expect, test } from "vitest";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { LoadedChart } from "../detail/LoadedChart.ts";
import { ShownRecord } from "../detail/ShownRecord.ts";
import { ChartPage } from "./ChartPage.tsx";

test("pillars stay at the top while they leave half of the page to what is read below them", async () => {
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
  const page = pillars.parentElement?.parentElement as HTMLElement;
  page.scrollTop = 600;
  const fromTop = () => pillars.getBoundingClientRect().top - page.getBoundingClientRect().top;
  await expect.poll(fromTop).toBe(0);
  pillars.style.height = "210px";
  await expect.poll(fromTop).toBeLessThan(-210);
});
