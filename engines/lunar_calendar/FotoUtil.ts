import { FotoFestival } from "./FotoFestival.ts";
import { FOTO_FESTIVALS } from "./fotoFestivals.ts";

export const FotoUtil = {
  /** The observances by lunar month and day, such as "4-8". */
  FESTIVAL: new Map<string, readonly FotoFestival[]>(
    Object.entries(FOTO_FESTIVALS).map(([day, names]) => [day, names.map((name) => new FotoFestival(name))]),
  ),
};
