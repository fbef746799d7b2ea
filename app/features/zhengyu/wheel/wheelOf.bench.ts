import { bench } from "vitest";
import { shownInTest } from "./shownInTest.ts";
import { wheelOf } from "./wheelOf.ts";

/**
 * Calculated once outside the benchmarks, so that only the building of the marks is timed.
 */
const natal = shownInTest();
const flowing = shownInTest({}, { showsFlow: true });

bench("a wheel", () => void wheelOf(natal));
bench("a wheel with a later moment", () => void wheelOf(flowing));
