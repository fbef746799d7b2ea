import { BaZiUtil } from "#engines/bazi/index.ts";
import { linesOf, type PlacedText } from "./placeTexts.ts";

/** Four pillars in a picture, year to hour, and how far down they stand. */
interface FoundPillars {
  readonly pillars: readonly string[];
  readonly y: number;
}

/** What the characters are taken for. Only the place of one tells whether it is 己 or 巳, 戊 or 戌. */
const stems: Readonly<Record<string, string>> = { 已: "己", 巳: "己", 戌: "戊", 成: "戊", Z: "乙" };
const branches: Readonly<Record<string, string>> = { 已: "巳", 己: "巳", 戊: "戌", 成: "戌", 西: "酉", 酒: "酉" };
const stemOf = (character: string) => (/[甲乙丙丁戊己庚辛壬癸]/.test(character) ? character : stems[character]);
const branchOf = (character: string) =>
  /[子丑寅卯辰巳午未申酉戌亥]/.test(character) ? character : branches[character];

/** Every four pillars that a birth can have: stems above their branches, or side by side as 庚午戊寅己巳辛未. */
export function pillarsAmong(texts: readonly PlacedText[]): FoundPillars[] {
  const lines = [stacked(texts.map(charactersOf)), texts.flatMap(inOneLine)].flatMap(linesOf);
  return lines.flatMap(([...line]) => {
    const found: FoundPillars[] = [];
    // Luck stands before the pillars of a birth.
    for (; line.length >= 4; line.pop()) {
      const four = line.slice(-4).map(({ text }) => text);
      // Some charts begin with the hour.
      const pillars = [four, four.toReversed()].find((order) => BaZiUtil.getTime(order.join()).length > 0);
      if (pillars) found.push({ pillars, y: line[0]?.y ?? 0 });
    }
    return found;
  });
}

/** Each character of a text as one of its own, if there are nothing but stems or nothing but branches. */
function charactersOf({ text, left, right, ...line }: PlacedText): PlacedText[] {
  const all = [...text];
  if (!all.every(stemOf) && !all.every(branchOf)) return [];
  const width = (right - left) / all.length;
  return all.map((character, i) => ({
    ...line,
    text: character,
    left: left + i * width,
    right: left + (i + 1) * width,
  }));
}

const middle = ({ left, right }: PlacedText) => (left + right) / 2;

/** A picture may be full of characters, so each is compared with those of the next rows alone. */
const stacked = (rows: readonly PlacedText[][]): PlacedText[] =>
  rows.flatMap((row) => {
    const { y = 0, height = 0 } = row[0] ?? {};
    const under = rows
      .filter(([first]) => first && first.y > y + height / 2 && first.y < y + height * 2.7)
      .flat()
      .sort((a, b) => a.y - b.y);
    return row.flatMap((above) => {
      const below = under.find((character) => Math.abs(middle(character) - middle(above)) < height * 0.7);
      const pillar = below && pillarOf(above.text, below.text);
      return pillar ? [{ ...above, text: pillar }] : [];
    });
  });

function inOneLine({ text, left, right, ...line }: PlacedText): PlacedText[] {
  const plain = [...text.replace(/^(八字|四柱|[乾坤]造):?|[年月日时時柱,、]/g, "")];
  const pillars = plain.flatMap((stem, i) => (i % 2 === 0 ? [pillarOf(stem, plain[i + 1] ?? "")] : []));
  const width = (right - left) / pillars.length;
  return pillars.every((pillar) => pillar !== undefined)
    ? pillars.map((pillar, i) => ({ ...line, text: pillar, left: left + i * width, right: left + (i + 1) * width }))
    : [];
}

function pillarOf(above: string, below: string): string | undefined {
  const [stem, branch] = [stemOf(above), branchOf(below)];
  return stem && branch ? stem + branch : undefined;
}
