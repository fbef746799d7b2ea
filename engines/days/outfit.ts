import { SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import { type ColorSystem, luckyColors } from "./luckyColors.ts";

/** Where somebody goes in these clothes, and what they are good for there. */
export const SCENES = [
  { name: "休闲", effect: "利于保持轻快心情，寓意出游、聚会更自在顺意" },
  { name: "通勤", effect: "利于通勤节奏稳定，寓意路上更顺、临事更从容" },
  { name: "商务", effect: "利于气场沉稳，寓意会面沟通更有分寸" },
  { name: "约会", effect: "利于氛围自然，寓意相处更松弛、更有好感" },
  { name: "运动", effect: "利于身心舒展，寓意活动更轻快、恢复更好" },
] as const;

/** They neither go to work nor meet somebody. */
export const SCENES_OF_CHILDREN = SCENES.filter(({ name }) => name === "休闲" || name === "运动");

/** For men and for women, from the coldest days to the hottest. */
const GARMENTS = [
  [
    "可优先选择厚外套、毛衣与长裤，面料以呢料、羊毛或加绒混纺为主。主色宜沉、实，注意领口与下摆收束，让造型更有保暖层次。",
    "可优先选择大衣、针织与长裙或长裤，面料以羊毛、呢料为主。主色宜沉、暖，注意领口与靴裤衔接，让造型更完整。",
  ],
  [
    "可优先选择薄大衣、针织与休闲长裤，面料以棉毛混纺或轻薄呢料为主。主色宜稳中带透气，减少过厚叠穿。",
    "可优先选择薄外套、针织与长裤或半裙，面料以棉毛混纺为主。主色宜柔和有层次，方便随温差增减。",
  ],
  [
    "可优先选择衬衫、薄针织与长裤，面料以棉、麻或轻薄针织为主。主色可深浅搭配，保留一层可增减的外套。",
    "可优先选择衬衫、轻薄针织与半裙或长裤，面料以棉、麻为主。主色可深浅结合，保留一件薄外套即可。",
  ],
  [
    "可优先选择短袖衬衫、T恤与休闲长裤或短裤，面料以亚麻、薄棉、凉感混纺或轻薄针织为主。主色宜往轻、浅方向使用，减少叠穿并增加浅色留白，让造型更有呼吸感。",
    "可优先选择T恤、轻薄针织与半裙或休闲裤，面料以亚麻、薄棉、凉感混纺或轻薄针织为主。主色宜往轻、浅方向使用，减少叠穿并增加浅色留白，让造型更有呼吸感。",
  ],
  [
    "可优先选择短袖、薄衬衫与短裤，面料以亚麻、凉感混纺为主。主色宜往轻、浅方向使用，减少叠穿并增加留白。",
    "可优先选择T恤、吊带与短裤或轻薄半裙，面料以亚麻、凉感混纺为主。主色宜轻浅，减少叠穿。",
  ],
] as const;

/** What to wear: colours of a system, and clothes for the weather. */
interface Outfit {
  readonly system: ColorSystem;
  readonly garments: string;
}

/** For men the first of the day's two best colour systems counts, for women the second. */
export function outfitsFor(day: number, temperature?: number): readonly [men: Outfit, women: Outfit] {
  const [men, women] = (luckyColors(day)[0] as ReturnType<typeof luckyColors>[number]).systems;
  const tier = temperature === undefined ? tierOfSeason(day) : tierOf(temperature);
  const [forMen, forWomen] = GARMENTS[tier - 1] as (typeof GARMENTS)[number];
  return [
    { system: men, garments: forMen },
    { system: women, garments: forWomen },
  ];
}

/** From 1, below freezing, to 5, above 30 degrees. */
function tierOf(temperature: number): number {
  if (temperature < 0) return 1;
  return 2 + [10, 20, 30].filter((limit) => temperature > limit).length;
}

/** Spring, summer, autumn, winter, by the branch of the month. */
const SEASONS = [2, 4, 3, 1];

function tierOfSeason(day: number): number {
  const month = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day)).getSixtyCycleMonth();
  return SEASONS[Math.floor(month.getIndexInYear() / 3)] as number;
}
