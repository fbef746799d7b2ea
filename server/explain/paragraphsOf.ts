import { readdirSync, readFileSync } from "node:fs";
import { atFirstUse } from "#engines/atFirstUse.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

/** Paragraphs by the name of what they explain. */
type Texts = ReadonlyMap<string, readonly string[]>;

function read(script: Script, type: string): [string, string[]][] {
  const text = readFileSync(new URL(`hans/${type}.json`, import.meta.url), "utf8");
  return Object.entries(JSON.parse(inScript(script, text)));
}

/** Charts ask with names in the script that they are shown in, so each text stands under both. */
function textsIn(script: Script): ReadonlyMap<string, Texts> {
  const types = readdirSync(new URL("hans", import.meta.url)).map((file) => file.replace(".json", ""));
  return new Map(
    types.map((type) => {
      const texts = read(script, type).map(([, paragraphs]) => paragraphs);
      const inBoth = [...read("hans", type), ...read("hant", type)].map(
        ([name], place) => [name, texts[place % texts.length] ?? []] as const,
      );
      return [type, new Map(inBoth)];
    }),
  );
}

/** Made when the first reader of a script asks. */
const texts = { hans: atFirstUse(() => textsIn("hans")), hant: atFirstUse(() => textsIn("hant")) };

/** The paragraphs that stand under a name, or nothing. */
export const paragraphsOf = (script: Script, type: string, name: string): readonly string[] | undefined =>
  texts[script]().get(type)?.get(name);
