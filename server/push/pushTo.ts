import type { PushMessage } from "#contract/push.ts";
import type { Services } from "../Services.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { sql } from "../store/sql.ts";
import { keysOf } from "./keysOf.ts";

interface Device {
  session: string;
  client: string;
  script: Script;
}

/** Tells a member something on every device that wants to hear it. Nobody waits for that, so it never fails. */
export async function pushTo({ store, origin, deliverPush }: Services, member: number, message: PushMessage) {
  if (!origin || !deliverPush) return;
  try {
    const devices = await store.rows<Device>(
      sql`select push.session, client, script from push join session on digest = push.session where member = ${member}`,
    );
    if (!devices.length) return;
    const sender = { origin, ...(await keysOf(store)) };
    const tell = async ({ session, client, script }: Device) => {
      const isThere = await deliverPush(client, { ...message, title: inScript(script, message.title) }, sender);
      if (!isThere) await store.write(sql`delete from push where session = ${session} and client = ${client}`);
    };
    for (const told of await Promise.allSettled(devices.map(tell)))
      if (told.status === "rejected") console.error("A push message was not delivered:", told.reason);
  } catch (error) {
    console.error("Nobody was told by push:", error);
  }
}
