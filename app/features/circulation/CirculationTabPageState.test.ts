/*
 * Drives CirculationTabPageState against a fake server whose answers each test can replace. Each
 * test starts with a new platform, record and tab, so that counts of requests begin at zero. The
 * cases cover following the selected luck, failed loads, and switches that are changed quickly or
 * refused.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { CirculationTabPageState } from "./CirculationTabPageState.ts";

/**
 * Its msg is the text that the snackbar is expected to show.
 */
const refusal = { code: 500, success: false, msg: "维护中" };
/** The present is 2026 when nothing else is asked for. */
const relations = ({ query }: SentRequest) => ({
  liuNianGanZhi: [...(String(query.liuNianGanZhi) || "丙午")],
  daYunGanZhi: [...(String(query.daYunGanZhi) || "庚寅")],
  ...{ nianZhuGanZhi: ["辛", "巳"], yueZhuGanZhi: ["癸", "巳"], riZhuGanZhi: ["癸", "未"], shiZhuGanZhi: ["丁", "巳"] },
  ganList: [{ relation: "克", indexList: [0, 3] }],
});

let answers: Record<string, unknown>;
let device: FakePlatform;
let record: ShownRecord;
let tab: CirculationTabPageState;

beforeEach(() => {
  answers = {
    "/circulation/getConfig": { sizhuLiutong: 1, dayunLiunian: 0 },
    "/circulation/updateConfig": null,
    "/circulation/relation": relations,
  };
  // Tests replace entries of answers later on, so the fake has to work on this very object and not
  // on a copy.
  device = fakePlatform({ http: fakeHttp(answers) });
  setPlatform(device);
  record = new ShownRecord("7");
  tab = new CirculationTabPageState(record);
});

const columns = () => tab.flow?.columns.map((pillar) => pillar.join("")).join(" ");
/**
 * Counts only questions for the flow; reading and saving the settings go to other paths.
 */
const asked = () => device.http.sent.filter(({ path }) => path === "/circulation/relation").length;
/**
 * Replaces luck as a whole, which is what the reaction of the tab state notices.
 */
const selectLuck = (liuNianGanZhi: string, daYunGanZhi: string, isXiaoyun = false) => {
  record.luck = { liuNianGanZhi, daYunGanZhi, isXiaoyun };
  return device.clock.advance(0);
};

test("the year and luck selected in the analysis stand here, and are asked for only when they are not here yet", async () => {
  await tab.load("record");
  await selectLuck("辛亥", "庚寅");
  // With dayunLiunian 0 the flow has four columns, so luckToCome stays empty and the selection
  // causes no second request.
  expect([columns(), asked()]).toEqual(["辛巳 癸巳 癸未 丁巳", 1]);

  await tab.change({ dayunLiunian: 1 });
  await vi.waitFor(() => expect(columns()).toBe("辛亥 庚寅 辛巳 癸巳 癸未 丁巳"));
  await selectLuck("辛亥", "庚寅");
  // One request came from load and one from the switch. The same pair again joins to 辛亥庚寅, just
  // like the first two columns, so nothing is asked.
  expect(asked()).toBe(2);
  await selectLuck("辛亥", "丙辰", true);
  await vi.waitFor(() => expect(columns()).toContain("辛亥 丙辰"));
  expect(tab.names.slice(0, 3)).toEqual(["流年", "小运", "年柱"]);
});

test("a failed load can be tried again, and later ones keep what is shown and say so", async () => {
  // In the first round the settings are refused, and ask gives up before it requests the
  // relations. In the second the settings arrive and the relations are refused. Either way ask
  // yields null and there is no flow.
  for (const path of ["/circulation/getConfig", "/circulation/relation"]) {
    const answer = answers[path];
    answers[path] = refusal;
    await tab.load("record");
    expect([tab.loaded.hasLoaded, tab.flow]).toEqual([true, undefined]);
    answers[path] = answer;
  }
  await tab.load("record");
  answers["/circulation/relation"] = refusal;
  // Any change but "judgements" loads again even though a flow is there, and the refusal must not
  // take that flow away.
  await tab.load("settings");
  expect([columns(), tab.loaded.hasFailed]).toEqual(["辛巳 癸巳 癸未 丁巳", true]);
});

test("two switches in quick succession both count, and a refused one stays where it was", async () => {
  const showError = vi.spyOn(SnackbarUtil, "showError");
  await tab.load("record");
  // Both are called before either is answered. The second has to wait for the first, or it would
  // send the old sizhuLiutong 1 along with its own change.
  expect(await Promise.all([tab.change({ sizhuLiutong: 0 }), tab.change({ dayunLiunian: 1 })])).toEqual([true, true]);
  expect(device.http.sent.filter(({ method }) => method === "POST").at(-1)?.body).toMatchObject({
    archiveId: "7",
    sizhuLiutong: 0,
    dayunLiunian: 1,
  });
  answers["/circulation/updateConfig"] = refusal;
  // The state takes over new switches only after a success, so hasArrows still reads the 0 that
  // was saved before.
  expect(await tab.change({ sizhuLiutong: 1 })).toBe(false);
  expect([tab.hasArrows, showError.mock.lastCall]).toEqual([false, ["维护中"]]);
});
