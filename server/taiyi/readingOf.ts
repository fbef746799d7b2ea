import { html } from "hono/html";
import type { TaiyiReading } from "#contract/taiyi.ts";
import { type Palace, SIXTEEN, spiritsIn, type TaiyiChart, taiyiPlate } from "#engines/taiyi/index.ts";
import { passagesOn, quoted } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { boardSentences } from "./boardSentences.ts";
import { limitSentences, loreOf } from "./limitSentences.ts";
import { palaceSentences } from "./palaceSentences.ts";
import { patternsOf } from "./patterns.ts";

/** The five texts of a chart, and one for each palace: plain sentences, then what the old book says of the same. */
export function readingOf(chart: TaiyiChart, script: Script): TaiyiReading {
  const plate = taiyiPlate(chart);
  const patterns = patternsOf(chart);
  const onDuty = plate.doors.find(({ state }) => state === "旺")?.door ?? "";
  const written = (sentences: readonly unknown[]) => inScript(script, sentences.filter(Boolean).join(""));
  const quotedOn = (facts: Parameters<typeof passagesOn>[1]) => quoted(passagesOn("taiyi", facts, script), script);

  const palaceText = (palace: Palace) => {
    const door = plate.doors.flatMap((each) => (each.palace === palace ? [each.door] : []));
    const facts = { spirit: spiritsIn(palace, chart), palace: [palace], door };
    return written(palaceSentences(palace, chart, plate)) + quotedOn(facts);
  };
  return {
    sections: [
      written(boardSentences(chart, plate)) + quotedOn({ door: [onDuty] }),
      written(patternSentences(patterns)) + quotedOn({ pattern: patterns.map(({ name }) => name.slice(-1)) }),
      written([html`<p>卦法没有传下可依的推法，此处不作推演。</p>`]),
      written(calculationSentences(chart)) + quotedOn({ calculation: [chart.host, chart.guest] }),
      written(limitSentences(chart)) + quotedOn({ spirit: ["阳九", "百六"] }) + written(loreOf(chart)),
    ],
    palaces: Object.fromEntries([...SIXTEEN, "中" as const].map((palace) => [palace, palaceText(palace)])),
  };
}

const patternSentences = (patterns: ReturnType<typeof patternsOf>) =>
  patterns.length > 0
    ? patterns.map(({ name, how }) => html`<p>${how}，为${name}。</p>`)
    : [html`<p>此局没有掩、击、迫、囚、关、格、对。</p>`];

/** 主算2：短、无天、无地。 */
const calculationSentences = ({ host, guest }: TaiyiChart) =>
  Object.entries({ 主算: host, 客算: guest }).map(([name, calculation]) => {
    const kinds = passagesOn("taiyi", { calculation: [calculation] }, "hans").map(({ title }) => title);
    return html`<p>${name}${calculation}：${kinds.join("、")}。</p>`;
  });
