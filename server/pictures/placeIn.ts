import { placeOfCode, placesByName } from "../records/places.ts";

const LABEL = /^(出生)?(地[点区址]?|地方):?/;

/** The one place that a text in simplified characters names, as records keep it. */
export function placeIn(text: string) {
  const name = text.replace(LABEL, "").replace(/^中国(?=.)|[-_·,]/g, "");
  // Without a label only a whole name counts: people are called 长安 too.
  const code = LABEL.test(text) || /[省市区县州盟旗]$/.test(name) ? placesByName().get(name) : undefined;
  if (!code) return undefined;
  const { birthAddress, countryCode, provCode, cityCode, areaCode } = placeOfCode(code);
  return { birthAddress, countryCode, provCode, cityCode, areaCode };
}
