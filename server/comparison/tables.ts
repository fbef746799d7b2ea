/** What members compare, and with whom. */
export const comparisonTables: string[][] = [
  [
    `create table comparison (
       id integer primary key autoincrement,
       member integer not null references member (id) on delete cascade,
       kind text not null, -- hepan or multi
       question text not null, -- '' where none is asked
       people text not null, -- the ids of the births in their order, as JSON: the same start is the same comparison
       started integer not null,
       generalComment text not null default '',
       commentDetail text not null default '',
       unique (member, kind, question, people)
     )`,
    "create index comparison_by_start on comparison (member, kind, started)",
    `create table compared (
       comparison integer not null references comparison (id) on delete cascade,
       place integer not null,
       record integer references record (id) on delete set null,
       name text, -- these two only of a birth that is deleted
       gender integer,
       primary key (comparison, place)
     ) without rowid`,
    "create index compared_of_record on compared (record)",
    // Notes and lists go on to say whom they speak of.
    `create trigger compared_leaves before delete on record begin
       update compared set name = json_extract(old.body, '$.name'), gender = json_extract(old.body, '$.gender')
         where record = old.id;
     end`,
  ],
];
