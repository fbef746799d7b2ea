import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { paragraphsOf } from "./paragraphsOf.ts";

export const asHtml = (paragraph: string) => `<p>${paragraph}</p>`;

const KINDS = { 天合地合: "合到", 天克地冲: "克冲到" };

/** 合到年柱 is a 天合地合. */
export const kindOfEncounter = (tag: string): string | undefined =>
  Object.entries(KINDS).find(([, verb]) => tag.startsWith(verb))?.[0];

/** How a day meets the pillars of a birth, with what each tag says for itself. */
export function explainEncounters(script: Script): string {
  const textOf = (name: string) => paragraphsOf(script, "dayTags", name)?.map(asHtml).join("") ?? "";
  const tag = (name: string) => `<h4>${inScript(script, name)}</h4>${textOf(name)}`;
  const kinds = Object.entries(KINDS).map(([kind, verb]) => {
    const tags = ["年", "月", "日", "时"].map((pillar) => tag(`${verb}${pillar}柱`));
    return `<h3>${inScript(script, `什么是${kind}？`)}</h3>${textOf(kind)}${tags.join("")}`;
  });
  return textOf("合冲说明") + kinds.join("");
}
