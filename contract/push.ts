import { text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** How a browser is reached, as it tells it itself: the address of its maker's relay, and the keys for a message. */
const Subscription = z.object({
  // Relays have public names and the usual port: nobody sends the server to machines beside it.
  endpoint: z
    .url({ protocol: /^https$/, hostname: z.regexes.domain, normalize: true })
    .regex(/^https:\/\/[^:@/]+\//)
    .max(1000),
  keys: z.object({ p256dh: z.base64url().length(87), auth: z.base64url().length(22) }),
});

/** What the app tells of its device after each login. */
export const PhoneInfo = z.object({
  /** How messages reach it: a subscription as JSON. Missing where none do. */
  cid: z
    .string()
    .max(2000)
    .transform((json, context) => {
      try {
        return JSON.stringify(Subscription.parse(JSON.parse(json)));
      } catch {
        context.addIssue("此设备无法接收通知");
        return z.NEVER;
      }
    })
    .optional(),
});

/** What a push carries, and a tap on it brings back. What it does not say is empty. */
const trimmed = text.transform((text) => text.trim());
export const PushMessage = z.object({
  /** "invitation" concerns a record, "reminder" is a text to read. */
  type: trimmed.transform((type) => type.toLowerCase()),
  messageId: trimmed,
  archiveId: trimmed,
  title: trimmed,
  content: trimmed,
  createTime: trimmed,
});
export type PushMessage = Readonly<z.infer<typeof PushMessage>>;
