/** 回归年份: when the zodiac of the stars and that of the seasons were one, as different schools have it. */
export const RETURN_YEARS = [
  { name: "FAGAN/BRADLEY", year: 221 },
  { name: "LAHIRI", year: 285 },
  { name: "KRISHNAMURTI", year: 291 },
  { name: "RAMAN", year: 397 },
  { name: "宋代", year: 462 },
  { name: "YUKTESWAR", year: 499 },
  { name: "唐代", year: 729 },
  { name: "元代", year: 1281 },
];
