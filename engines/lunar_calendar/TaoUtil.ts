import { TaoFestival } from "./TaoFestival.ts";
import { TAO_FESTIVALS } from "./taoFestivals.ts";

export const TaoUtil = {
  /** The observances by lunar month and day, such as "9-9". */
  FESTIVAL: new Map<string, readonly TaoFestival[]>(
    Object.entries(TAO_FESTIVALS).map(([day, names]) => [day, names.map((name) => new TaoFestival(name))]),
  ),
};
