import { z } from "#contract/zod.ts";

const Message = z.discriminatedUnion("action", [
  /** The page's script runs, so it can be asked. */
  z.object({ action: z.literal("ready") }),
  z.object({ action: z.literal("goBack") }),
  z.object({ action: z.literal("cancelBack") }),
  z.object({
    action: z.literal("navigateTo"),
    route: z.string().default(""),
    params: z.record(z.string(), z.unknown()).default({}),
    /** Names the promise that waits for the page's result. */
    callbackId: z.string().default(""),
  }),
  z.object({ action: z.literal("openInApp"), url: z.string(), title: z.string().default("") }),
  z.object({ action: z.literal("shareReport") }),
  z.object({ action: z.literal("uni"), data: z.object({ type: z.string() }) }),
]);
export type BridgeMessage = z.infer<typeof Message>;

/** What a page says to the app, or nothing where that has no sense. Going back may be said without any form. */
export function readMessage(text: unknown): BridgeMessage | undefined {
  if (typeof text !== "string") return undefined;
  try {
    const message: unknown = JSON.parse(text);
    if (typeof message === "object" && !Array.isArray(message)) return Message.safeParse(message).data;
  } catch {
    // Not JSON at all.
  }
  const action = (["goBack", "cancelBack"] as const).find((each) => text.includes(each));
  return action && { action };
}
