import { reaction } from "mobx";
import { Line } from "#app/core/tasks/Line.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

const KEY = "typed_texts";

/** Every text that is being typed, by its place. */
async function typedTexts(): Promise<Readonly<Record<string, string>>> {
  const stored = await platform.preferences.text(KEY);
  try {
    return JSON.parse(stored ?? "{}");
  } catch {
    return {};
  }
}

const line = new Line();

/**
 * Keeps a text while it is typed, and brings it back after a reload: phones reload a tab that was out of sight. It is
 * forgotten once it is empty or this has ended, and goes with its member and with the app.
 */
export function outliveReload(place: string, typed: () => string, restore: (typed: string) => void): Cancel {
  const keep = (text: string) =>
    line.add(async () => {
      const { [place]: before = "", ...others } = await typedTexts();
      if (text !== before)
        await platform.preferences.setText(KEY, JSON.stringify({ ...others, ...(text && { [place]: text }) }));
    });
  void line.add(typedTexts).then(({ [place]: text }) => {
    if (!text) return;
    restore(text);
    // It had reached the server before the reload.
    if (!typed()) void keep("");
  });
  const stop = reaction(typed, keep);
  return () => {
    stop();
    void keep("");
  };
}

export const forgetTypedTexts = () => platform.preferences.remove(KEY);
