import { expect, onTestFinished, test } from "vitest";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { openZiwei, tap } from "../ziweiInTest.ts";

const follow = (...all: { follow(): () => void }[]) => {
  for (const each of all) onTestFinished(each.follow());
};

test("a tab is a palace of the layer that is read, and another layer begins with 命宫", async () => {
  const { tab, device } = await openZiwei();
  const { reading } = tab;
  follow(reading);
  const read = async () => {
    await device.clock.advance(20);
    return [reading.palaceTitle, reading.palace.earthlyBranch, reading.yearRange].join(" ");
  };
  reading.selectTab(1);
  expect(await read()).toBe("兄弟宫 酉 ");
  tap(tab, "decadal", "童限");
  expect(await read()).toBe("兄弟宫 酉 ");
  tap(tab, "yearly", "2001");
  expect(await read()).toBe("流年命宫 巳 2001");
  tap(tab, "decadal", "23-32");
  reading.selectTab(11);
  expect(await read()).toBe("大限命宫 申 2023-2032");
  reading.selectTab(11);
  expect(await read()).toBe("大限父母宫 酉 2023-2032");
});

test("a palace without major stars is read by those across", async () => {
  const birth = { name: "", gender: 0, year: 1968, month: 6, day: 12, hour: 5, minute: 45 };
  const { tab } = await openZiwei({}, { "/member/archive/ziwei/7": birth, "/explain/get": "" });
  const { reading } = tab;
  expect(reading.stars.major.map(({ name }) => name)).toEqual(["紫微", "贪狼"]);
  follow(reading.classics);
  await expect
    .poll(() => reading.classics.told?.[0]?.asked)
    .toMatchObject({ star: "紫微", isBorrowed: true, branch: reading.palace.earthlyBranch });
});

test("quick taps on palaces show the texts of the last one, and what failed is asked again", async () => {
  const waiting = new Map<string, (text: unknown) => void>();
  const explain = ({ query }: SentRequest) => new Promise((answer) => waiting.set(String(query.data), answer));
  const { tab } = await openZiwei({}, { "/explain/get": explain });
  const { classics } = tab.reading;
  const texts = () => classics.told?.map(({ asked, answer }) => `${asked.star} ${answer}`);
  follow(classics);
  for (const tabIndex of [1, 6]) tab.reading.selectTab(tabIndex);
  await expect.poll(() => waiting.size).toBe(5);
  waiting.get("武曲,迁移宫")?.("将星");
  await expect.poll(texts).toEqual(["武曲 将星"]);
  for (const [star, answer] of waiting) answer(`late ${star}`);
  await expect.poll(() => classics.isLoading).toBe(false);
  expect(texts()).toEqual(["武曲 将星"]);

  tab.reading.selectTab(7);
  await expect.poll(() => waiting.size).toBe(7);
  waiting.get("天同,交友宫")?.("福星");
  waiting.get("地空,交友宫")?.({ code: 500, success: false, msg: "x" });
  await expect.poll(() => classics.hasFailed).toBe(true);
  waiting.clear();
  void classics.load();
  await expect.poll(() => [...waiting.keys()]).toEqual(["地空,交友宫"]);
  waiting.get("地空,交友宫")?.("空亡之神");
  await expect.poll(texts).toEqual(["天同 福星", "地空 空亡之神"]);
});

test("what was told of another year cannot be read for long", async () => {
  const waiting: ((analysis: unknown) => void)[] = [];
  const analyse = () => new Promise((answer) => waiting.push(answer));
  const { tab, device } = await openZiwei({}, { "/ziwei/analysis/overview": analyse });
  const { analysis } = tab.reading;
  tap(tab, "decadal", "13-22");
  follow(analysis);
  const answer = async (count: number) => {
    await expect.poll(() => waiting.length).toBe(count);
    waiting.at(-1)?.({});
    await expect.poll(() => analysis.isLoading).toBe(false);
  };
  const state = () => [analysis.isLoading, analysis.isOverdue];
  await answer(1);
  tap(tab, "yearly", "2017");
  await device.clock.advance(200);
  expect(state()).toEqual([true, false]);
  tap(tab, "yearly", "2020");
  await device.clock.advance(100);
  expect(state()).toEqual([true, true]);
  await answer(3);
  expect(state()).toEqual([false, false]);
  await device.clock.advance(300);
  expect(state()).toEqual([false, false]);
});

test("only what changes the reading is asked for anew", async () => {
  const { tab, device } = await openZiwei({}, { "/ziwei/analysis/overview": {} });
  const asked = () => device.http.sent.filter(({ path }) => path === "/ziwei/analysis/overview");
  follow(tab.reading.analysis);
  tab.selectToday();
  tab.reading.selectTab(3);
  tap(tab, "monthly", "正月");
  await expect.poll(() => tab.reading.analysis.isLoading).toBe(false);
  expect(asked().map(({ body }) => (body as { view: string }).view)).toEqual(["mingpan", "liunian"]);
});
