import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { WheelBar } from "#app/features/zhengyu/page/WheelBar.tsx";
import { tabsOf } from "#app/features/zhengyu/tabs/tabs.ts";
import { panelOf } from "#app/features/zhengyu/wheel/panel.ts";
import type { ShownWheel } from "#app/features/zhengyu/wheel/ShownWheel.ts";
import { DistanceLines } from "#app/features/zhengyu/wheel/Wheel.tsx";
import { ZhengyuTabState } from "#app/features/zhengyu/ZhengyuTabState.ts";
import { readBirthTime } from "#engines/bazi/index.ts";

/** What a member sees of a record in 政余, for a man and for a woman, without and with a later moment. */
export async function drawZhengyu(record: string) {
  const tab = new ZhengyuTabState(new ShownRecord(record));
  await tab.load("record");
  tab.laterMoment = readBirthTime("2026-03-01 12:00", false);
  tab.selected = { star: "水", ofFlow: false };
  tab.pointedAngle = 10;
  tab.note = undefined;
  const drawn = [0, 1].flatMap((gender) => {
    if (tab.archive) tab.archive = { ...tab.archive, gender };
    return [false, true].map((showsFlow) => {
      tab.showFlow(showsFlow);
      const shown = tab.shownWheel as ShownWheel;
      return [tab.marks, panelOf(shown, undefined), panelOf(shown, tab.selected), draw(tab, shown)];
    });
  });
  tab.dispose();
  return drawn;
}

const draw = (tab: ZhengyuTabState, shown: ShownWheel) =>
  renderToStaticMarkup(
    createElement(
      "div",
      {},
      createElement(DistanceLines, { tab }),
      createElement(WheelBar, { tab, shown }),
      tabsOf(tab).map(({ title, View }) => createElement(View, { key: title, tab })),
    ),
  );
