import { compareStructural, reaction } from "mobx";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

/** Everything that is being typed in this tab, by its place, and whose it is. */
const TYPED = "typed";
const MEMBER = "typed_by";
/** Grows whenever all of it goes with its member. */
let departures = 0;

const allTyped = (): Readonly<Record<string, unknown>> => JSON.parse(platform.tab.text(TYPED) ?? "{}");

const keep = (place: string, typed: unknown) =>
  platform.tab.setText(TYPED, JSON.stringify({ ...allTyped(), [place]: typed }));

/**
 * Keeps what is typed until it is saved, and brings it back at once after a reload: phones reload a tab that was out of
 * sight. Undefined is nothing to keep. `stop` leaves it for the next page at this place, `forget` also ends it.
 */
export function outliveReload<Typed>(
  place: string,
  typed: () => Typed | undefined,
  restore: (typed: Typed) => void,
): { stop: Cancel; forget: Cancel } {
  const { [place]: before } = allTyped();
  const begun = departures;
  // Pages may stay open for a moment when their member has left.
  const keepMine = (now: unknown) => begun === departures && keep(place, now);
  try {
    if (before !== undefined) restore(before as Typed);
  } catch (error) {
    platform.log(`❌ 未保存内容无法恢复: ${error}`);
  }
  const stop = reaction(typed, keepMine, { fireImmediately: true, equals: compareStructural });
  const forget = () => {
    stop();
    keepMine(undefined);
  };
  return { stop, forget };
}

/** What the page at this path is handed, or was before a reload. */
export function outlivingArgument(path: string, argument: unknown): unknown {
  const place = `argument ${path}`;
  if (argument !== undefined) keep(place, argument);
  return allTyped()[place];
}

/**
 * What was typed waits for a member who has to log in again, and is gone when they have left or somebody else comes.
 * What a visitor has typed is that of whoever logs in.
 */
export function typedBy(member: string) {
  const before = platform.tab.text(MEMBER);
  if (before && before !== member) {
    departures++;
    platform.tab.remove(TYPED);
  }
  platform.tab.setText(MEMBER, member);
}
