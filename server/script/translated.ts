import type { Script } from "./scriptOf.ts";
import { toTraditional } from "./toTraditional.ts";

/** All texts of an answer as its reader has them. Names of people do not belong into it. */
export const translated = <Answer extends object>(script: Script, answer: Answer): Answer =>
  script === "hant" ? JSON.parse(toTraditional(JSON.stringify(answer))) : answer;
