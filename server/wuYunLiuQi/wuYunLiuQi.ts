import { Hono } from "hono";
import {
  type WuYunLiuQiRequest as Facts,
  WuYunLiuQiRequest,
  type WuyunliuqiCopyModel,
  type WuyunliuqiRelationCopyModel,
} from "#contract/wuYunLiuQi.ts";
import { relationOf } from "#engines/wuYunLiuQi/index.ts";
import { ok } from "../answer.ts";
import { passagesOn } from "../classics.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { input } from "../input.ts";
import type { Env } from "../Services.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

/** What the movements and qi of a moment mean. It holds nothing of a person, so that everybody may ask. */
export const wuYunLiuQi = new Hono<Env>().post("/tool/wuyunliuqi/copy", input(WuYunLiuQiRequest), (c) => {
  const { script, input: facts } = c.var;
  const { daYun, siTian, zaiQuan } = facts;
  const liuQi = relationText("六气", facts, ["zhuQi", "keQi"], script);
  const remark = inScript(script, "古人之言，不作医疗建议。");
  return ok<WuyunliuqiCopyModel>(c, {
    daYunText: textOn(daYun, { daYun }, script),
    siTianText: textOn(`司天${siTian}`, { siTian }, script),
    zaiQuanText: textOn(`在泉${zaiQuan}`, { zaiQuan }, script),
    wuYun: relationText("五运", facts, ["zhuYun", "keYun"], script),
    liuQi: { ...liuQi, text: `${liuQi.text}\n${remark}` },
  });
});

function relationText(
  kind: "五运" | "六气",
  facts: Facts,
  [host, guest]: readonly [keyof Facts, keyof Facts],
  script: Script,
): WuyunliuqiRelationCopyModel {
  const { relation, term, note } = relationOf(facts[host], facts[guest]);
  return {
    relation: inScript(script, relation),
    term: inScript(script, term),
    keyword: inScript(script, note),
    text: textOn(kind + relation, { [host]: facts[host], [guest]: facts[guest] }, script),
  };
}

/** A sentence of today, and below it what the old book says of the same; its lines on illnesses stay away. */
function textOn(name: string, facts: Partial<Facts>, script: Script): string {
  const fields = Object.fromEntries(Object.entries(facts).map(([field, value]) => [field, [value]]));
  const quotations = passagesOn("suwen", fields, script).map(
    ({ chapter, content }) => `${content.join("")}（${inScript(script, "《素问》")}${chapter}）`,
  );
  return [...(paragraphsOf(script, "wuYunLiuQi", name) ?? []), ...quotations].join("\n");
}
