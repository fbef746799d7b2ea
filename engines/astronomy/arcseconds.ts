/** Arcseconds in a radian. */
export const ARCSECONDS = (180 * 3600) / Math.PI;
