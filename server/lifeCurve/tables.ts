export const lifeCurveTables: string[][] = [
  // Records whose curve somebody has asked for. The curve itself is computed anew each time.
  ["create table lifeCurve (record integer primary key references record (id) on delete cascade)"],
];
