import { Line } from "#app/core/tasks/Line.ts";
import { platform } from "#app/platform/platform.ts";

/** Everything that is written of the session, one thing after the other. */
export const sessionWrites = new Line();

/** The session that requests carry. Pages know of a login sooner than the device has it, so whoever asks waits. */
export async function storedSession(): Promise<string | undefined> {
  await sessionWrites.empty;
  return platform.secrets.text("sessionId");
}
