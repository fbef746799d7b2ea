import type { SSEStreamingApi } from "hono/streaming";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

/** Time to read: between steps, between sentences, and for all together at most. In milliseconds. */
const STEP = 200;
const SENTENCE = 30;
const LONGEST = 1500;

/** Where the app would read a line break or a blank that nobody has written: its halves arrive in lines of their own. */
const MISTAKEN = /(?<=\\)(?=[nrt])|(?<=<)(?=space>)/;

const clausesIn = (text: string): string[] => text.match(/[^。！？；，\n]*[。！？；，\n]?/g)?.filter(Boolean) ?? [];

/** Writes a reply as the app reads it, in its reader's script. What nobody hears any more is dropped. */
export class ReplyStream {
  /** Characters belong to words: they wait for the end of their clause before they change the script. */
  private waiting = "";
  private readonly isLeft: Promise<void>;

  constructor(
    private readonly stream: SSEStreamingApi,
    private readonly script: Script,
  ) {
    this.isLeft = new Promise((resolve) => stream.onAbort(resolve));
  }

  /** A whole reply, slowly enough to be read. */
  async tell(steps: readonly string[], answer: string) {
    const sentences = answer.match(/[^。！？\n]*[。！？\n]*/g)?.filter(Boolean) ?? [];
    const pace = Math.min(1, LONGEST / (steps.length * STEP + sentences.length * SENTENCE));
    for (const step of steps) {
      await this.think(step);
      await this.stream.sleep(STEP * pace);
    }
    for (const sentence of sentences) {
      await this.say(sentence);
      await this.stream.sleep(SENTENCE * pace);
    }
  }

  think(text: string): Promise<void> {
    return this.write("thinking", inScript(this.script, text).replaceAll(/\s*[\n\t]\s*/g, " "));
  }

  async say(text: string) {
    if (this.script === "hans") return this.write("answer", text);
    const clauses = clausesIn(this.waiting + text);
    const last = clauses.at(-1) ?? "";
    const isOpen = !/[。！？；，\n]$/.test(last);
    this.waiting = isOpen ? last : "";
    await this.write("answer", inScript(this.script, (isOpen ? clauses.slice(0, -1) : clauses).join("")));
  }

  /** Without this the reply counts as broken off. */
  async end(questions: string) {
    await this.write("answer", inScript(this.script, this.waiting));
    await this.write("question", inScript(this.script, questions));
    await this.send("done", "");
  }

  private async write(event: string, text: string) {
    if (!text) return;
    const lines = text.replaceAll("\r", "").split(MISTAKEN);
    await this.send(event, lines.map((line) => line.replaceAll("\n", "\\n").replaceAll("\t", "\\t")).join("\n"));
  }

  /** A stream that nobody reads any more would keep its writer waiting. */
  private send(event: string, data: string): Promise<void> {
    return Promise.race([this.isLeft, this.stream.writeSSE({ event, data })]);
  }
}
