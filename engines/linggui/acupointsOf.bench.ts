import { bench } from "vitest";
import { J2000 } from "#engines/civilCalendar/index.ts";
import { acupointsOf } from "./acupointsOf.ts";

// Run it with `npx vitest bench --run --project node engines/linggui`.

bench("a week of acupoints", () => {
  for (let day = 0; day < 7; day++) acupointsOf(J2000 + day, 0);
});
