import { once } from "node:events";
import type { IncomingMessage } from "node:http";
import https from "node:https";
import { generateRequestDetails, type VapidKeys } from "web-push";
import type { PushMessage } from "#contract/push.ts";
import { outsideLookup } from "./outsideLookup.ts";

/** Who sends: the relays want the server's keys and its public address. */
interface Sender extends VapidKeys {
  origin: string;
}

/** Hands a message to the relay of a browser; answers whether that browser can still be reached. */
export type DeliverPush = (client: string, message: PushMessage, sender: Sender) => Promise<boolean>;

/** Encrypted for that browser alone. Its address is a member's word: it must not lead inside, and its answer is not read. */
export const deliverPush: DeliverPush = async (client, message, { origin, publicKey, privateKey }) => {
  const { endpoint, method, headers, body } = generateRequestDetails(JSON.parse(client), JSON.stringify(message), {
    vapidDetails: { subject: origin, publicKey, privateKey },
    urgency: "high",
  });
  const signal = AbortSignal.timeout(10_000);
  const request = https.request(endpoint, { method, headers, lookup: outsideLookup, signal }).end(body);
  const [answer]: IncomingMessage[] = await once(request, "response");
  answer?.destroy();
  return answer?.statusCode !== 404 && answer?.statusCode !== 410;
};
