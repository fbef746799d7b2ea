import { expect, test } from "vitest";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { QimenChartState } from "./QimenChartState.ts";

const birth = { year: 2024, month: 2, day: 4, hour: 18, minute: 35, calendarType: 0, runYue: 0, paipanType: 0 };

async function openChart(archive: object, answers = {}) {
  const app = await testAccount({ "/member/archive/5": { ...birth, ...archive }, ...answers });
  await app.auth.login("S");
  const { state } = app.open("/chart", () => new QimenChartState(new ShownRecord("5")));
  await state.load();
  const sent = app.device.http.sent.length;
  return { ...app, state, asksNothing: () => app.device.http.sent.length === sent };
}

test("three steps are six hours, past midnight with the next day's pillar, and ask nobody", async () => {
  const { state, asksNothing } = await openChart({});
  for (let step = 0; step < 3; step++) state.step(2);
  expect(state.chart?.pillars.slice(2).join()).toBe("己亥,甲子");
  expect(asksNothing()).toBe(true);
});

test("the chart of a birth follows the settings, that of a moment its own choice", async () => {
  const ofBirth = await openChart({});
  const ofMoment = await openChart({ recordId: 7, archiveId: 5, qijuType: 0, juShuCode: 25, paipanMethod: 1 });
  expect([ofBirth.state.chart?.juShu, ofMoment.state.chart?.juShu]).toEqual(["阳遁八局", "阴遁五局"]);
  await ofMoment.state.changeChoice({ qijuType: 0, juShuCode: 25, paipanMethod: 1 });
  expect(ofMoment.asksNothing()).toBe(true);
  await ofBirth.state.changeChoice({ qijuType: 0, paipanMethod: 2, juShuCode: 11 });
  expect(ofBirth.state.chart?.juShu).toBe("阳遁一局");
});

test("a moment stays as it was when the server refuses another choice", async () => {
  const config = "/member/qimen/7/archives/5/config";
  const { state, told } = await openChart({ recordId: 7 }, { [config]: refused("服务器忙") });
  await state.changeChoice({ qijuType: 4, paipanMethod: 1 });
  expect([state.choice.qijuType, told()]).toEqual([1, "服务器忙"]);
});

test("only the owner has something beside the chart, and what cannot be saved outlives a reload", async () => {
  expect((await openChart({})).state.supplement).toBeUndefined();
  let answer: unknown = refused("服务器忙");
  const paths = { "/member/qimen/note/5": () => answer, "/member/qimen/supplement/5": () => answer };
  const { state, asked } = await openChart({ qimenNote: "旧", shiXiang: "" }, paths);
  const write = async (text: string) => {
    for (const draft of [state.supplement?.matter, state.supplement?.note]) {
      draft?.write(text);
      await draft?.save();
    }
  };
  const written = () => [state.supplement?.matter.text, state.supplement?.note.text, state.supplement?.isSaved];
  await write("新");
  await state.load();
  expect(written()).toEqual(["新", "新", false]);
  answer = null;
  await write("新");
  expect(written()).toEqual(["新", "新", true]);
  expect([asked("/member/qimen/note/5").at(-1), asked("/member/qimen/supplement/5").at(-1)]).toEqual([
    { note: "新" },
    { shiXiang: "新" },
  ]);
});

test("luck is asked for only when it is to be seen, and only below a birth", async () => {
  const path = "/member/archive/detail/5";
  const { asked } = await openChart({}, { [path]: { daYunList: [] } });
  const settings = settingsInTest({});
  const state = new QimenChartState(new ShownRecord("5"));
  await state.load();
  expect([state.luck, asked(path).length]).toEqual([undefined, 0]);
  settings.choose({ qimenShowLiuNian: 1 });
  expect(state.luck).toBeDefined();
  await expect.poll(() => asked(path).length).toBe(1);
});
