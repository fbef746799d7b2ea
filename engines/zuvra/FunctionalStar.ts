import { getBrightness } from "./brightness.ts";
import type { Config } from "./Config.ts";
import { type BrightnessEnum, MAJOR_STARS, type Mutagen, type StarName } from "./names.ts";
import { fixIndex } from "./palaceIndex.ts";
import type { Pillar } from "./pillar.ts";

export type StarType = "major" | "soft" | "luCun" | "tianMa" | "tough" | "flower" | "helper" | "adjective";

/** A star in a palace. */
export interface FunctionalStar {
  readonly name: StarName;
  /** The name that is shown: 副截 and 副旬 are 截空 and 旬空 in their second palace. */
  readonly displayTitle: string;
  readonly type: StarType;
  readonly brightness: BrightnessEnum | undefined;
  /** What the year of the birth makes of it. */
  readonly mutagen: Mutagen | undefined;
}

const starsOfType: Readonly<Partial<Record<StarType, readonly StarName[]>>> = {
  major: MAJOR_STARS,
  soft: ["左辅", "右弼", "文昌", "文曲", "天魁", "天钺"],
  luCun: ["禄存"],
  tianMa: ["天马"],
  tough: ["地空", "地劫", "火星", "铃星", "擎羊", "陀罗"],
  flower: ["红鸾", "天喜", "天姚", "咸池"],
  helper: ["解神", "年解"],
};
const types = new Map(
  Object.entries(starsOfType).flatMap(([type, stars]) => stars.map((star) => [star, type as StarType])),
);
export const typeOfStar = (star: StarName): StarType => types.get(star) ?? "adjective";

/** A star and where it goes; the palace may lie any number of times round. */
export interface StarPlace {
  readonly name: StarName;
  readonly index: number;
  readonly displayTitle?: string;
}

/** The stars of each palace. */
export function initStars(places: readonly StarPlace[], { heavenlyStem }: Pillar, config: Config) {
  const palaces: FunctionalStar[][] = Array.from({ length: 12 }, () => []);
  for (const { name, index, displayTitle = name } of places) {
    if (config.hiddenStars.includes(name)) continue;
    const palace = fixIndex(index);
    const brightness = getBrightness(name, palace, config.brightness);
    const mutagen = config.mutagens[heavenlyStem].get(name);
    palaces[palace]?.push({ name, displayTitle, type: typeOfStar(name), brightness, mutagen });
  }
  return palaces;
}
