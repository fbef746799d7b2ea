import { generateVAPIDKeys, type VapidKeys } from "web-push";
import type { Store } from "../store/Store.ts";
import { sql } from "../store/sql.ts";

/** The server's pair of keys: made when it is first needed, and the same from then on. */
export async function keysOf(store: Store): Promise<VapidKeys> {
  const known = sql`select publicKey, privateKey from pushKey`;
  const [keys] = await store.rows<VapidKeys>(known);
  if (keys) return keys;
  const { publicKey, privateKey } = generateVAPIDKeys();
  const made = sql`insert into pushKey values (1, ${publicKey}, ${privateKey}) on conflict do nothing`;
  const [, [kept] = []] = await store.rowsOfAll<VapidKeys>([made, known]);
  if (!kept) throw new Error("The database did not keep the keys for push messages.");
  return kept;
}
