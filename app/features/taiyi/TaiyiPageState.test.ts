/*
 * Checks a stored moment together with its page state against a server played by the test. Each
 * test opens the page through openMoment, then steps, chooses or asks for a palace as the cards
 * do. Covered are the method taken from the address, readings that arrive out of order, a failed
 * reading and the remembered method.
 */
import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { TaiyiPageState } from "./TaiyiPageState.ts";

const record = {
  ...{ id: "7", time: "2025-08-01 10:30", calendarType: 0, runYue: 0, summerTime: 0, paipanType: 0 },
  ...{ year: 2025, month: 8, day: 1, hour: 10, minute: 30, zone: "Asia/Shanghai", zhenTaiYangShi: 0 },
  ...{ panStyle: 3, algorithm: 1, gender: 0, ziShiWeiMing: 1, shiXiang: "", note: "" },
};
/**
 * Puts the same text into the first section and into the palace 子, so that a test can tell by
 * either which answer it sees.
 */
const readingOf = (text: string) => ({ sections: [text], palaces: { 子: `<p>${text}</p>` } });

/**
 * Logs in, opens the page and waits until loading has ended either way. The later answers override
 * the defaults, so a test can replace a single path. The cast holds as long as the record loads;
 * after a failure `moment` would be undefined.
 */
async function openMoment(address: string, answers: Record<string, unknown> = {}) {
  const app = await testAccount({ "/member/taiyi/7": record, "/member/config": { id: 1 }, ...answers });
  await app.auth.login("S");
  const { state, page } = app.open(address, (open) => new TaiyiPageState(open, "7"));
  await expect.poll(() => state.moment ?? state.failure).toBeDefined();
  return { ...app, state, page, moment: state.moment as NonNullable<typeof state.moment> };
}

// A 0 in the address counts as a choice, as the second case shows. In the third, 9 and x are no
// valid codes and give way to the record's 3 and 1, while the valid gender beside them is kept.
test.each([
  { address: "/taiyi/detail", method: { panStyle: 3, algorithm: 1, gender: 0 } },
  { address: "/taiyi/detail?panStyle=0&algorithm=2", method: { panStyle: 0, algorithm: 2, gender: 0 } },
  { address: "/taiyi/detail?panStyle=9&algorithm=x&gender=1", method: { panStyle: 3, algorithm: 1, gender: 1 } },
])("$address is looked at by the method that it names, else by the record's own", async ({ address, method }) => {
  const { moment } = await openMoment(address);
  expect(moment.method).toEqual(method);
});

test("whoever steps quickly reads about the last chart, and about known ones at once", async () => {
  const open: Record<string, () => void> = {};
  const { moment, asked } = await openMoment("/taiyi/detail", {
    "/member/taiyi/7/reading": ({ query }: { query: { offsetHour: number } }) =>
      new Promise((resolve) => {
        // Each request stays open until the test calls the function kept under its offset, so the
        // test decides the order of the answers.
        open[query.offsetHour] = () => resolve(readingOf(`${query.offsetHour}`));
      }),
  });
  // Waits for the request first, since it may not have been sent when the test gets here.
  const answer = async (hours: number) => {
    await expect.poll(() => open[hours]).toBeDefined();
    open[hours]?.();
  };
  await answer(0);
  const read = () => moment.reading.told?.[0]?.answer.sections[0];
  await expect.poll(read).toBe("0");
  moment.step(2);
  moment.step(2);
  // Two steps of two hours bring the ju from 30 to 32 at once, because the device charts by
  // itself. The text is still that of offset 0 while the new one loads.
  expect([moment.chart.ju, read(), moment.reading.isLoading]).toEqual([32, "0", true]);
  await answer(4);
  await expect.poll(read).toBe("4");
  // The answer for the chart passed over comes last and must not replace the text of offset 4.
  await answer(2);
  moment.step(-4);
  await expect.poll(read).toBe("0");
  // Offsets 0, 2 and 4 were asked for once each; the way back to 0 sent no fourth request.
  expect(asked("/member/taiyi/7/reading")).toHaveLength(3);
});

test("without the server the chart is there, and a palace names who stands in it", async () => {
  // Read anew by each request, so assigning it later changes what the server says next.
  let answer: unknown = refused("网络异常");
  const { moment } = await openMoment("/taiyi/detail", { "/member/taiyi/7/reading": () => answer });
  await expect.poll(() => moment.reading.hasFailed).toBe(true);
  expect(moment.chart.ju).toBe(30);
  expect([await moment.explain("子"), await moment.explain("丑")]).toEqual([
    "<h3>星曜</h3><p>五行、客大、太乙</p>",
    "",
  ]);
  // The next explain loads again after the failure, and its success also clears hasFailed.
  answer = readingOf("地主");
  expect([await moment.explain("子"), moment.reading.hasFailed]).toEqual(["<p>地主</p>", false]);
});

test("a chosen method stands in the address", async () => {
  const { moment, page } = await openMoment("/taiyi/detail");
  moment.choose({ panStyle: 5, algorithm: 2, gender: 1 });
  expect(page.name).toBe("/taiyi/detail?panStyle=5&algorithm=2&gender=1");
  expect(moment.chart.limits?.stage).toBe("初限");
});
