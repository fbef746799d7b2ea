/**
 * Holds the SQL for the chat's storage in two groups, each a table followed by its index. Messages
 * cascade away with their record, while rows in asked hang on the member alone and outlast it. The
 * unique constraint lets a question and its answer share one key, but neither be stored twice.
 */
export const chatTables: string[][] = [
  [
    `create table chat (
       id integer primary key autoincrement,
       record integer not null references record (id) on delete cascade,
       type integer not null, -- 2 a question of the member, 1 its answer
       key text not null, -- names a question, however often it is sent, and its answer
       content text not null, -- in simplified characters
       thinking text not null default '',
       questions text not null default '', -- to go on with, joined by &
       created integer not null,
       unique (record, key, type)
     )`,
    "create index chat_of_record on chat (record, id)",
  ],
  [
    // Whatever becomes of a question and its record, it was answered.
    `create table asked (
       member integer not null references member (id) on delete cascade,
       time integer not null
     )`,
    "create index asked_of_member on asked (member, time)",
  ],
];
