import { readFileSync } from "node:fs";
import type { QimenDuanFaItemModel } from "#contract/qimen.ts";
import { atFirstUse } from "#engines/atFirstUse.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

const text = readFileSync(new URL("../data/duanFa.json", import.meta.url), "utf8");
const read = (script: Script): readonly QimenDuanFaItemModel[] => JSON.parse(inScript(script, text));

/** The rules of interpretation. Members keep their ids, which therefore never change. */
export const duanFa = { hans: atFirstUse(() => read("hans")), hant: atFirstUse(() => read("hant")) };
