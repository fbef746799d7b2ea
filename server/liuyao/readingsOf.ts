import { html } from "hono/html";
import type { LiuyaoDetailModel } from "#contract/liuyao.ts";
import { hexagramCode } from "#engines/liuyao/index.ts";
import { classic } from "../classics.ts";
import type { Script } from "../script/scriptOf.ts";

/** A hexagram of the Zhouyi. 乾 and 坤 have a seventh line, for when all six move. */
interface Hexagram {
  /** From the bottom line up, 0 yang, 1 yin. */
  readonly code: string;
  readonly name: string;
  readonly judgement: string;
  readonly tuan: string;
  readonly image: string;
  readonly lines: readonly string[];
  readonly lineImages: readonly string[];
}

type Readings = Pick<LiuyaoDetailModel, "yaoCi" | "tianJiTu" | "gaoDaoYiDuan" | "jingShiYiZhuan" | "jiaoShiYiLin">;
type Names = Pick<LiuyaoDetailModel, "originalHexagram" | "changedHexagram">;

/** What the old books say of a hexagram and of its change, as HTML. Two of the five have no free edition. */
export function readingsOf({ originalHexagram, changedHexagram }: Names, script: Script): Readings {
  const hexagrams = classic<Hexagram[]>("zhouyi", script);
  const placeOf = (name: string) => hexagrams.findIndex(({ code }) => code === hexagramCode(name));
  const [from, to] = [placeOf(originalHexagram), placeOf(changedHexagram)];
  const [original, changed] = [hexagrams[from], hexagrams[to]];
  if (!original || !changed) throw new Error(`No hexagram ${originalHexagram} or ${changedHexagram}.`);
  const { text } = classic<{ text: string[] }[]>("jingshi-yizhuan", script)[from] ?? { text: [] };
  return {
    yaoCi: linesOf(original, changed.code),
    tianJiTu: "",
    gaoDaoYiDuan: "",
    jingShiYiZhuan: text.map((paragraph) => html`<p>${paragraph}</p>`).join(""),
    jiaoShiYiLin: `${html`<p>${original.name}之${changed.name}</p><p>${
      classic<string[][]>("yilin", script)[from]?.[to] ?? ""
    }</p>`}`,
  };
}

/** The judgement, then the lines from the bottom up; those that move stand out. */
function linesOf({ code, judgement, tuan, image, lines, lineImages }: Hexagram, changed: string): string {
  const isMoving = Array.from(code, (line, place) => line !== changed[place]);
  isMoving.push(isMoving.every(Boolean));
  const groups = lines.map(
    (line, place) =>
      html`<div><p>${isMoving[place] ? html`<strong>${line}</strong>` : line}</p><p>象曰：${lineImages[place]}</p></div>`,
  );
  return `${html`<div><p>${judgement}</p><p>彖曰：${tuan}</p><p>象曰：${image}</p></div>`}${groups.join("")}`;
}
