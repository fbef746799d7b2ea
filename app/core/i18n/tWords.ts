import { AppTranslations } from "./AppTranslations.ts";

/** No term of the charts is longer. */
const LONGEST = 6;

/** What the server composed of terms, as the user reads them: 甲庚冲, 甲子坐正财. The longest known term counts. */
export function tWords(text: string): string {
  const { composed } = AppTranslations;
  const known = composed.get(text) ?? compose(text);
  composed.set(text, known);
  return known;
}

function compose(text: string): string {
  let shown = "";
  for (let start = 0; start < text.length; ) {
    const terms = Array.from({ length: LONGEST }, (_, i) => text.slice(start, start + LONGEST - i));
    // Pieces of the code's templates may begin with a blank, and would break the term behind it.
    const isTerm = (each: string) => each.trimStart() === each && AppTranslations.lookUp(each) !== each;
    const term = terms.find(isTerm) ?? text.charAt(start);
    shown += AppTranslations.lookUp(term);
    start += term.length;
  }
  return shown;
}
