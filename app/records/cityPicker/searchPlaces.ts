import { type CityPickerResult, resultOf } from "./CityPickerResult.ts";
import type { AreaData, CountryType, Places } from "./places.ts";

/** The places of nobody's birth; they are on the wheels only. */
const unknown = new Set(["未知省", "未知市", "北京时间"]);

interface Entry extends AreaData {
  readonly children?: readonly Entry[];
}

/** The names above a place, whole and as people shorten them: 浙江省杭州市, 浙江杭州. */
type Above = readonly [whole: string, short: string];

/**
 * Every place on any level at whose name the word ends, in the order of the lists: 杭州西湖 and 杭州市西湖区 are one place.
 * The word may be in either script; both lists have the same places in the same order.
 */
export function searchPlaces(scripts: readonly Places[], countryType: CountryType, word: string): CityPickerResult[] {
  const depth = countryType === 1 ? 3 : 2;

  const search = (levels: readonly AreaData[], above: readonly Above[], lists: readonly (readonly Entry[])[]) =>
    (lists[0] ?? []).flatMap((entry, place): CityPickerResult[] => {
      if (unknown.has(entry.label)) return [];
      const inScripts = lists.map((list) => list[place] ?? entry);
      const path = [...levels, entry];
      const isFound = inScripts.some(({ label, also = label }, script) =>
        above[script]?.some((names) => endsWithin(word, names, label) || endsWithin(word, names, also)),
      );
      const below =
        path.length < depth
          ? search(
              path,
              inScripts.map(({ label }, script): Above => {
                const [whole = "", short = ""] = above[script] ?? [];
                return [whole + label, short + shortened(label)];
              }),
              inScripts.map(({ children = [] }) => children),
            )
          : [];
      return isFound ? [resultOf(countryType, path), ...below] : below;
    });

  return search(
    [],
    scripts.map((): Above => ["", ""]),
    scripts.map((places) => places[countryType]),
  );
}

/** Whether the word stands in an address and reaches into its last name. */
function endsWithin(word: string, above: string, name: string): boolean {
  const start = (above + name).lastIndexOf(word);
  return start >= 0 && start + word.length > above.length;
}

const shortened = (name: string) =>
  name.replace(/(壮族|壯族|回族|维吾尔|維吾爾)?(自治|特别行政|特別行政)[区區]$|[省市区區县縣]$/, "");
