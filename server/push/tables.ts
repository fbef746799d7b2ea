/** Devices that want to be told something while the app is closed. */
export const pushTables: string[][] = [
  [
    // By these the relays of the browsers' makers know this server.
    `create table pushKey (
       id integer primary key,
       publicKey text not null,
       privateKey text not null
     )`,
    `create table push (
       session text primary key references session (digest) on delete cascade,
       client text not null unique, -- how the browser is reached: whoever logs in there last has it
       script text not null
     ) without rowid`,
  ],
];
