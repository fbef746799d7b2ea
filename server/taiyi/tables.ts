/** Moments that a member has charted, and what is written beside them. */
export const taiyiTables: string[][] = [
  [
    `create table taiyi (
       id integer primary key autoincrement,
       member integer not null references member (id) on delete cascade,
       key text, -- names one request, however often it is sent
       body text not null, -- moment and method, JSON
       shiXiang text not null default '',
       note text not null default '',
       unique (member, key)
     )`,
    "create index taiyi_of_member on taiyi (member)",
  ],
];
