import { paragraphsOf } from "../explain/paragraphsOf.ts";
import type { Person } from "../readings/Person.ts";
import type { LanguageModel, ModelMessage } from "./LanguageModel.ts";
import type { Message } from "./messages.ts";
import { sheetOf } from "./sheetOf.ts";
import type { Reply } from "./tell.ts";

/** So many messages of the talk a model is given. */
const REMEMBERED = 10;

/**
 * What a model learns: who it is, what was found for whatever the question may be about, all else that the charts tell now,
 * the last messages and the question. Never a name, a time or a place.
 */
export function messagesFor(
  question: string,
  replies: readonly Reply[],
  person: Person,
  before: readonly Message[],
  now: number,
): ModelMessage[] {
  const instructions = paragraphsOf("hans", "chatModel", "身份") ?? [];
  const known = replies.filter(({ facts }) => facts.length > 0);
  const found = new Map(
    known.map(({ about, facts }) => [about, `也许问的是${about}（不对题就不用）：${facts.join("；")}`]),
  );
  return [
    { role: "system", content: [...instructions, "", "推算结果", ...found.values(), sheetOf(person, now)].join("\n") },
    ...before
      .slice(-REMEMBERED)
      .map(({ type, content }): ModelMessage => ({ role: type === 2 ? "user" : "assistant", content })),
    { role: "user", content: question },
  ];
}

type ModelReply =
  | { readonly outcome: "complete"; readonly content: string; readonly thinking: string }
  /** It failed before it said anything, or in the middle. */
  | { readonly outcome: "silent" | "broken" };

/** Hands on what a model thinks and says, and yields how it went. */
export async function askModel(
  model: LanguageModel,
  messages: readonly ModelMessage[],
  listener: { think(text: string): Promise<void>; say(text: string): Promise<void> },
): Promise<ModelReply> {
  let [content, thinking] = ["", ""];
  try {
    for await (const piece of model.reply(messages)) {
      if (piece.thinking) {
        thinking += piece.thinking;
        await listener.think(piece.thinking);
      }
      if (piece.answer) {
        content += piece.answer;
        await listener.say(piece.answer);
      }
    }
    return content.trim() ? { outcome: "complete", content, thinking } : { outcome: "silent" };
  } catch (error) {
    // Its reason may name the address, but neither key nor question.
    console.error(`The language model at ${model.host} failed:`, (error as Error).message);
    return { outcome: content.trim() ? "broken" : "silent" };
  }
}
