import { MANSIONS } from "./names.ts";

/** The luminary that a mansion belongs to. */
export const luminaryOf = (mansion: string): string => "水木金土日月火".charAt(MANSIONS.indexOf(mansion) % 7);
