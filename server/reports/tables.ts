export const reportTables: string[][] = [
  [
    `create table report (
       word text primary key, -- unguessable, and all that a report's address needs; it opens nothing else
       record integer not null unique references record (id) on delete cascade
     ) without rowid`,
  ],
];
