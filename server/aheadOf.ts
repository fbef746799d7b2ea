import type { Context } from "hono";

/** Minutes that the clocks in Beijing are ahead of UTC. */
const BEIJING = 480;
const FARTHEST = 840;

/** Milliseconds that the clock of whoever asks is ahead of Beijing's. An app that does not tell is taken to be there. */
export function aheadOf(c: Context): number {
  const zone = Number(c.req.header("zone") ?? BEIJING);
  return Math.abs(zone) <= FARTHEST ? (zone - BEIJING) * 60_000 : 0;
}
