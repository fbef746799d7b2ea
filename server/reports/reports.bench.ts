import { bench, describe } from "vitest";
import { now, testPerson } from "../readings/testPerson.ts";
import { reportKinds } from "./kinds.ts";
import { reportHtml } from "./reportHtml.tsx";

// Run it with `npx vitest bench --run --project node server/reports`. A report may take 20 ms.

const person = testPerson("2001-05-20 10:30");

describe.each(["hans", "hant"] as const)("a report in %s", (script) => {
  for (const kind of reportKinds) bench(kind.path, () => void reportHtml(kind, { person, now }, script, true));
});
