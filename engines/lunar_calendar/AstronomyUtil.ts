/** Sun and Moon for this calendar: one astronomy serves all engines. */
export * as AstronomyUtil from "#engines/astronomy/index.ts";
