import type { Cancel } from "#app/platform/clock.ts";
import type { MessengerResponse } from "#app/platform/messenger.ts";
import { platform } from "#app/platform/platform.ts";

let stopListening: Cancel = () => {};

/**
 * Asks in the messenger whether the server may know who the user is there. Yields the code for the server, or what
 * went wrong; nothing when the user said no.
 */
export async function authoriseWithWeChat(): Promise<{ code?: string; error?: string } | undefined> {
  const state = randomState();
  stopListening();
  const response = new Promise<MessengerResponse>((resolve) => {
    stopListening = platform.messenger.onResponse((response) => {
      // A code that nobody here asked for may stand for another person's account.
      const isForeign = Boolean(response.code) && response.state !== state;
      if (response.type === "authorisation" && !isForeign) resolve(response);
    });
  });
  try {
    await platform.messenger.authorise({ scope: "snsapi_userinfo", state });
    const { errorCode, errorText = "", code } = await response;
    if (errorCode === -2) return undefined;
    return errorCode === 0 && code ? { code } : { error: errorText };
  } finally {
    stopListening();
  }
}

const randomState = () =>
  [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(16).padStart(2, "0")).join("");
