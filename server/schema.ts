/**
 * The database grows step by step; a file remembers how many steps it has taken.
 * A step that has been released is never changed: what comes later is a new step at the end.
 * What belongs to a member refers to it with "on delete cascade", so that a deleted account leaves nothing behind.
 */
export const schema: string[][] = [
  [
    `create table member (
       id integer primary key autoincrement,
       mobile text unique,
       email text unique,
       nickname text not null,
       gender text not null default '',
       created integer not null,
       leaves integer
     )`,
    `create table session (
       digest text primary key,
       member integer not null references member (id) on delete cascade,
       active integer not null
     ) without rowid`,
    "create index session_of_member on session (member)",
    `create table message (
       id integer primary key autoincrement,
       member integer not null references member (id) on delete cascade,
       type integer not null,
       content text not null,
       created integer not null,
       read integer not null default 0
     )`,
    "create index message_of_member on message (member, id)",
  ],
];
