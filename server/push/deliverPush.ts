import { generateRequestDetails, type VapidKeys } from "web-push";
import type { PushMessage } from "#contract/push.ts";

/** Who sends: the relays want the server's keys and its public address. */
interface Sender extends VapidKeys {
  origin: string;
}

/** Hands a message to the relay of a browser; answers whether that browser can still be reached. */
export type DeliverPush = (client: string, message: PushMessage, sender: Sender) => Promise<boolean>;

/** Encrypted for that browser alone. Its address is a member's word, so nothing of the answer is read. */
export const deliverPush: DeliverPush = async (client, message, { origin, publicKey, privateKey }) => {
  const { endpoint, method, headers, body } = generateRequestDetails(JSON.parse(client), JSON.stringify(message), {
    vapidDetails: { subject: origin, publicKey, privateKey },
    urgency: "high",
  });
  const answer = await fetch(endpoint, {
    method,
    headers: headers as Record<string, string>,
    body: new Uint8Array(body),
    redirect: "error",
    signal: AbortSignal.timeout(10_000),
  });
  await answer.body?.cancel();
  return answer.status !== 404 && answer.status !== 410;
};
