import type { Setting } from "./Setting.ts";

/** Whose language model may answer in the chat: the host that was agreed to, or "no". Nobody has been asked yet: "". */
const agreedHost: Setting<string> = {
  initial: "",
  read: (stored) => (typeof stored === "string" && stored.length <= 253 ? stored : undefined),
  write: (value) => value,
};

export const chatSettings = { aiModel: agreedHost };
