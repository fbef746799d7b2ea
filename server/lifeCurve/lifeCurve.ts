import { Hono } from "hono";
import { type KxianData, KxianRequest } from "#contract/lifeCurve.ts";
import { lifeCurve as curveOf, luckOf, runningYear, stageAt } from "#engines/bazi/index.ts";
import { member } from "../account/sessions.ts";
import { ok, refuse } from "../answer.ts";
import { judge } from "../bazi/judgements.ts";
import { type Charted, readChart } from "../bazi/readChart.ts";
import { input } from "../input.ts";
import { noRecord, readRecord } from "../records/recordStore.ts";
import { birthWords } from "../records/StoredRecord.ts";
import type { Env } from "../Services.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { sql } from "../store/sql.ts";
import { reasonOf } from "./reasonOf.ts";
import { summaryOf } from "./summaryOf.ts";
import { topicsOf } from "./topicsOf.ts";

/** The years of a life as candles. */
export const lifeCurve = new Hono<Env>()
  .get("/member/archive/hask/:id", member, async (c) => {
    const found = await readRecord(c.var, c.req.param("id"));
    if (!found) return refuse(c, noRecord);
    // Nobody makes the curve of somebody else's record his own: it is there at once.
    if (!("id" in found)) return ok(c, true);
    const asked = await c.var.store.rows(sql`select record from lifeCurve where record = ${found.id}`);
    return ok(c, asked.length > 0);
  })
  .get("/member/archive/kxian", member, input(KxianRequest), async (c) => {
    const { archiveId, head } = c.var.input;
    const found = await readChart(c.var, archiveId);
    if (!found) return refuse(c, noRecord);
    const { script, store, now } = c.var;
    const person = personOf(found, script);
    if (head) return ok(c, person);

    const { record, config, gender, chart } = found;
    const { xiJiList } = judge(chart, config, record.judgements);
    const self = { pillars: chart.pillars, gender, xiJiList };
    const luck = luckOf(chart, gender, now());
    const curve = curveOf(self, chart, luck);
    const running = stageAt(now(), chart) === "over" ? undefined : runningYear(now());
    await store.write(
      sql`insert or ignore into lifeCurve (record) select id from record
          where id = ${archiveId} and member = ${c.var.member}`,
    );
    return ok<KxianData>(c, {
      ...person,
      zongHe: inScript(script, summaryOf(curve, luck, running)),
      ...topicsOf(found, luck, xiJiList, now(), script),
      socreList: curve.map((candle) => {
        const { year, age, open, close, high, low } = candle;
        const reason = inScript(script, reasonOf(candle, self, luck, record));
        return { year, age, open, close, high, low, score: close, reason };
      }),
    });
  });

/** Whose curve it is. */
function personOf({ record, gender, chart, known }: Charted, script: Script) {
  const { yinli, hourUnknown } = birthWords(record, chart);
  return {
    shengXiao: inScript(script, chart.pillars[0].getEarthBranch().getZodiac().getName()),
    name: record.name,
    gender,
    birthday: inScript(script, `农历：${yinli}${hourUnknown ? "，按正午排盘" : ""}`),
    tiangan: known.map((pillar) => pillar.getHeavenStem()).join(""),
    dizhi: known.map((pillar) => pillar.getEarthBranch()).join(""),
  };
}
