import { platform } from "#app/platform/platform.ts";

const KEY = "typed_question";

/** What somebody is about to ask. It outlives a reload, but not its page, and goes when its member or the app does. */
export const typedQuestion = {
  read: async () => (await platform.preferences.text(KEY)) ?? "",
  keep: (question: string) => platform.preferences.setText(KEY, question),
  forget: () => platform.preferences.remove(KEY),
};
