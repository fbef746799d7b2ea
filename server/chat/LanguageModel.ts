import { z } from "#contract/zod.ts";

export interface ModelAddress {
  /** What "/chat/completions" follows: https://models.example/v1 */
  readonly url: string;
  readonly model: string;
  readonly key?: string | undefined;
}

export interface ModelMessage {
  readonly role: "system" | "user" | "assistant";
  readonly content: string;
}

/** A piece of what a model thinks or says. */
interface ModelPiece {
  readonly thinking?: string;
  readonly answer?: string;
}

const Delta = z.object({ content: z.string().nullish(), reasoning_content: z.string().nullish() });
const Chunk = z.object({
  choices: z.array(z.object({ delta: Delta.optional(), finish_reason: z.string().nullish() })).default([]),
});

/** So long a model may be silent, and so long it may go on. */
const PATIENCE = 30_000;
const LONGEST_TIME = 600_000;
/** So many characters it may think and say, or send without an end of the line. */
const LONGEST_REPLY = 100_000;
const ENDLESS = "The language model does not come to an end.";

/** A language model behind the address that whoever runs the server has named. */
export class LanguageModel {
  readonly host: string;
  readonly model: string;

  constructor(
    private readonly address: ModelAddress,
    private readonly patience = PATIENCE,
  ) {
    this.host = new URL(address.url).host;
    this.model = address.model;
  }

  /** Yields what it thinks and says as it comes. Fails when it refuses, is silent for too long, breaks off or never ends. */
  async *reply(messages: readonly ModelMessage[]): AsyncGenerator<ModelPiece> {
    const stop = new AbortController();
    let silence: NodeJS.Timeout | undefined;
    const waitAgain = () => {
      clearTimeout(silence);
      silence = setTimeout(() => stop.abort(), this.patience);
    };
    try {
      waitAgain();
      const thoughts = new Thoughts();
      let length = 0;
      let isComplete = false;
      for await (const line of linesOf(await this.ask(messages, stop.signal), waitAgain)) {
        const data = /^data:\s*(.*)$/.exec(line.trimEnd())?.[1];
        if (!data) continue;
        if (data === "[DONE]") {
          isComplete = true;
          continue;
        }
        const [choice] = Chunk.parse(JSON.parse(data)).choices;
        if (choice?.finish_reason) isComplete = true;
        const { reasoning_content: thinking, content } = choice?.delta ?? {};
        length += (thinking?.length ?? 0) + (content?.length ?? 0);
        if (length > LONGEST_REPLY) throw new Error(ENDLESS);
        if (thinking) yield { thinking };
        yield* thoughts.read(content ?? "");
      }
      yield* thoughts.end();
      if (!isComplete) throw new Error("The language model broke off.");
    } finally {
      clearTimeout(silence);
      // Whoever has stopped reading needs no more of it.
      stop.abort();
    }
  }

  private async ask(messages: readonly ModelMessage[], stop: AbortSignal) {
    const { url, model, key } = this.address;
    const response = await fetch(`${url.replace(/\/$/, "")}/chat/completions`, {
      method: "POST",
      headers: { "Content-Type": "application/json", ...(key && { Authorization: `Bearer ${key}` }) },
      body: JSON.stringify({ model, messages, stream: true }),
      signal: AbortSignal.any([stop, AbortSignal.timeout(LONGEST_TIME)]),
      // Members have agreed to this host alone.
      redirect: "error",
    });
    if (!response.ok || !response.body) throw new Error(`The language model answers ${response.status}.`);
    return response.body;
  }
}

/** The lines of a body that have come to their end. */
async function* linesOf(body: ReadableStream<Uint8Array<ArrayBuffer>>, onText: () => void): AsyncGenerator<string> {
  let waiting = "";
  for await (const text of body.pipeThrough(new TextDecoderStream())) {
    onText();
    const lines = (waiting + text).split("\n");
    waiting = lines.pop() ?? "";
    if (waiting.length > LONGEST_REPLY) throw new Error(ENDLESS);
    yield* lines;
  }
}

const [OPEN, CLOSE] = ["<think>", "</think>"];

/** Tells the thinking between <think> and </think> from the answer after it, wherever the pieces end. */
class Thoughts {
  private state: "start" | "thinking" | "answer" = "start";
  private waiting = "";

  *read(text: string): Generator<ModelPiece> {
    this.waiting += text;
    if (this.state === "start") {
      const begun = this.waiting.trimStart();
      if (OPEN.startsWith(begun)) return;
      const isThinking = begun.startsWith(OPEN);
      this.state = isThinking ? "thinking" : "answer";
      this.waiting = isThinking ? begun.slice(OPEN.length) : begun;
    }
    if (this.state === "thinking") {
      const end = this.waiting.indexOf(CLOSE);
      const known = end < 0 ? this.waiting.length - unfinished(this.waiting) : end;
      if (known > 0) yield { thinking: this.waiting.slice(0, known) };
      this.waiting = this.waiting.slice(end < 0 ? known : end + CLOSE.length);
      if (end < 0) return;
      this.state = "answer";
      this.waiting = this.waiting.trimStart();
    }
    if (this.waiting) yield { answer: this.waiting };
    this.waiting = "";
  }

  *end(): Generator<ModelPiece> {
    if (this.waiting) yield this.state === "thinking" ? { thinking: this.waiting } : { answer: this.waiting };
  }
}

/** How many characters at the end of a text may be the beginning of </think>. */
const unfinished = (text: string): number =>
  [...CLOSE]
    .map((_, i) => CLOSE.length - 1 - i)
    .find((length) => length > 0 && text.endsWith(CLOSE.slice(0, length))) ?? 0;
