import { clockIn, timeText } from "#engines/localTime/index.ts";

/** 2026-03-05 09:07:00, as the clocks of a zone show a moment: by the table that charts go by, which the system's may lag. */
export const clockAt = (zone: string, moment: number): string => timeText(clockIn(zone, moment));
