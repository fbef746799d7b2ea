import { bench } from "vitest";
import { wuYunLiuQi } from "./wuYunLiuQi.ts";

// Run it with `npx vitest bench --run --project node engines/wuYunLiuQi`.

let day = 0;

bench("the movements and qi of a moment", () => {
  wuYunLiuQi(1440 * (day++ % 3650));
});
