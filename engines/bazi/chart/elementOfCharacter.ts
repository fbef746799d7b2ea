/** Characters up to 龥 are in the order of their radicals, and each radical is a character among them. */
const RADICALS = Array.from({ length: 214 }, (_, i) => String.fromCodePoint(0x2f00 + i).normalize("NFKC"));
const LAST = "龥";

const BY_RADICAL = Object.entries({ 木: "木艸竹禾", 火: "火日", 土: "土山石田", 金: "金刀", 水: "水冫雨魚" });

/** The element that a character of a name has by its radical; most have none. */
export function elementOfCharacter(character: string): string | undefined {
  const radical = character <= LAST && RADICALS.findLast((each) => each <= character);
  return BY_RADICAL.find(([, radicals]) => radical && radicals.includes(radical))?.[0];
}
