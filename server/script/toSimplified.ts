import { ConverterFactory, Locale } from "opencc-js";
import { atFirstUse } from "#engines/atFirstUse.ts";

const converter = atFirstUse(() => ConverterFactory(Locale.from.tw ?? [], Locale.to.cn ?? []));

/**
 * What somebody typed, as simplified texts have it. Their 么 stays: traditional ones write 麼 for it, and their own 么
 * is a rare 幺.
 */
export const toSimplified = (text: string) => text.split("么").map(converter()).join("么");
