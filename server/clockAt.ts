/** 2026-03-05 09:07:00, as the clocks of a zone show a moment: Swedes write dates like this. */
export const clockAt = (timeZone: string, moment: number): string =>
  new Intl.DateTimeFormat("sv-SE", { timeZone, dateStyle: "short", timeStyle: "medium" }).format(moment);
