import { ConverterFactory, Locale } from "opencc-js";
import { atFirstUse } from "#engines/atFirstUse.ts";

const converter = atFirstUse(() => ConverterFactory(Locale.from.tw ?? [], Locale.to.cn ?? []));

/** What somebody typed, as simplified texts have it. */
export const toSimplified = (text: string) => converter()(text);
