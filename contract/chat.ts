import { ArchiveId, SaveKey } from "#contract/archive.ts";
import { paging } from "#contract/paging.ts";
import { exactText } from "#contract/strict.ts";
import { z } from "#contract/zod.ts";

export const LONGEST_QUESTION = 500;

/** A question about a record. An empty one asks for a greeting. */
export const ChatQuestion = z.object({
  message: z.string().trim().max(LONGEST_QUESTION, `提问最多${LONGEST_QUESTION}字`),
  archiveId: ArchiveId,
  /** Names the question, however often it is sent. */
  key: SaveKey,
});

export type ChatQuestion = z.input<typeof ChatQuestion>;

/** Later pages leave out what came after the first one, whose newest message `until` names. */
export const ChatHistoryRequest = z.object({ ...paging(10, 100), until: z.coerce.number().int().optional() });

/** A message as the server keeps it. */
export const ChatRecord = z.object({
  id: z.coerce.string(),
  /** 2 the member's. */
  type: z.int(),
  content: exactText,
  thinkingContent: exactText,
  /** Joined by "&". */
  recomQuestion: exactText,
  timestamp: z.int().optional(),
  /** Names a question and its answer. A question without one can be asked again by it. */
  key: z.string().default(""),
});
export type ChatRecord = z.infer<typeof ChatRecord>;

/** Who answers beside the program, if anybody: the host and the name of a language model. */
export const ChatModel = z.object({ host: z.string(), model: z.string() }).nullable();
export type ChatModel = z.infer<typeof ChatModel>;

/** Some questions to begin with. */
export const QuestionListRequest = z.object({ num: z.coerce.number().int().min(1).max(10).default(3) });

export const questionsIn = (joined: string): string[] =>
  joined
    .split("&")
    .map((question) => question.trim())
    .filter(Boolean);

/** A reply as far as it has come. */
export interface Reply {
  readonly thinking: string;
  /** Markdown. */
  readonly answer: string;
  readonly questions: readonly string[];
  readonly isDone: boolean;
}

const escaped: readonly (readonly [string, string])[] = [
  ["\\n", "\n"],
  ["\\r", "\r"],
  ["\\t", "\t"],
  ["<space>", " "],
];

/** Reads the events of a reply from everything that has come. A last line without its end still waits for it. */
export function readReply(soFar: string): Reply {
  let event = "";
  let thinking = "";
  let answer = "";
  let questions = "";
  for (const line of soFar.split("\n").slice(0, -1)) {
    const text = line.replaceAll("\r", "");
    if (text.startsWith("event:")) event = text.slice("event:".length).trim();
    if (event === "done") break;
    if (!text.startsWith("data:")) continue;
    const value = text.slice("data:".length).replace(/^ /, "");
    if (event === "thinking") thinking += value;
    if (event === "question") questions += value;
    if (event === "answer") answer += escaped.reduce((read, [code, meant]) => read.replaceAll(code, meant), value);
  }
  return { thinking, answer, questions: questionsIn(questions), isDone: event === "done" };
}
