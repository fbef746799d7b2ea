/*
 * Leads a question through its talk. A key that has an answer gets it again; otherwise the
 * question is counted, kept and worked out by the program, whose reply is told at once or gives
 * way to a language model. Even then it is needed: it brings the next questions, and stands in if
 * the model stays silent. Refusals come before the stream opens, while a plain answer can still be
 * sent. Questions are kept in simplified characters, and texts take the reader's script only on
 * their way out.
 */
import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { streamSSE } from "hono/streaming";
import {
  ChatHistoryRequest,
  type ChatModel,
  ChatQuestion,
  type ChatRecord,
  QuestionListRequest,
} from "#contract/chat.ts";
import { member } from "../account/sessions.ts";
import { ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import { findRecord, noRecord } from "../records/recordStore.ts";
import type { Env } from "../Services.ts";
import { toSimplified } from "../script/toSimplified.ts";
import { inScript } from "../script/toTraditional.ts";
import { askModel } from "./askModel.ts";
import { answerTo, keepAnswer, keepQuestion, mayAsk, messagesBefore, pageOf } from "./messages.ts";
import { questionsOfDay } from "./nextQuestions.ts";
import { ReplyStream } from "./ReplyStream.ts";
import { replyTo } from "./replyTo.ts";

/** Questions and answers that an answer does not repeat. */
const REMEMBERED = 20;

const FALLBACK = "模型暂时无法回答，以下由程序推算。";

/** Talks with 小岚师兄, each about one record and for its owner alone. */
export const chat = new Hono<Env>()
  .get("/ai/model", member, (c) => {
    const { languageModel } = c.var;
    return ok<ChatModel>(c, languageModel ? { host: languageModel.host, model: languageModel.model } : null);
  })
  // Visitors see what one can ask, too.
  .get("/sys/recom/question/list", input(QuestionListRequest), (c) =>
    ok<string[]>(
      c,
      questionsOfDay(c.var.now(), c.var.input.num).map((each) => inScript(c.var.script, each)),
    ),
  )
  .get("/ai/getHistory/:id", member, input(ChatHistoryRequest), async (c) => {
    const { until, ...page } = c.var.input;
    const found = await findRecord(c.var, c.req.param("id"));
    if (!found) return refuse(c, noRecord);
    const messages = await pageOf(c.var, found.id, page, until);
    return ok<ChatRecord[]>(
      c,
      messages.map(({ id, type, key, content, thinking, questions, created }) => ({
        id: String(id),
        type,
        key,
        content: inScript(c.var.script, content),
        thinkingContent: inScript(c.var.script, thinking),
        recomQuestion: inScript(c.var.script, questions),
        timestamp: created,
      })),
    );
  })
  .post("/ai/chat/stream", member, input(ChatQuestion), async (c) => {
    // Without a key each request is a new question; with one, a request sent again finds its
    // earlier answer below.
    const { message, archiveId, key = randomUUID() } = c.var.input;
    const found = await findRecord(c.var, archiveId);
    if (!found) return refuse(c, noRecord);
    const record = found.id;
    // A proxy before the server must not collect the reply.
    c.header("X-Accel-Buffering", "no");
    const respond = (reply: (stream: ReplyStream) => Promise<void>) =>
      streamSSE(c, (stream) => reply(new ReplyStream(stream, c.var.script)));

    const known = await answerTo(c.var, record, key);
    if (known)
      return respond(async (stream) => {
        await stream.say(known.content);
        await stream.end(known.questions);
      });

    const before = await messagesBefore(c.var, record, key, REMEMBERED);
    const question = toSimplified(message);
    // Saying nothing opens a talk: it is answered, but neither counted nor kept as a question.
    // Once something has been said it is refused.
    if (!question && before.length > 0) return refuse(c, "请输入你的问题");
    if (question && !(await mayAsk(c.var))) return refuse(c, "提问太频繁，请稍后再试");
    // Kept before an answer is sought, so a reply that breaks off still leaves its question in the
    // history.
    if (question) await keepQuestion(c.var, record, key, question);

    const { reply, asksModel } = await replyTo(c.var, found, question, before);
    const questions = reply.questions.join("&");
    if (!asksModel) {
      const thinking = reply.steps.join("");
      // It is kept also when nobody listens any more.
      await keepAnswer(c.var, record, key, { content: reply.answer, thinking, questions });
      return respond(async (stream) => {
        await stream.tell(reply.steps, reply.answer);
        await stream.end(questions);
      });
    }
    return respond(async (stream) => {
      const answered = await askModel(asksModel.model, asksModel.messages, stream);
      // Nothing is kept and no end is sent: the reader sees that it broke off, and the same key
      // asks the model afresh.
      if (answered.outcome === "broken") return;
      if (answered.outcome === "complete") {
        // What help to add depends on the whole answer, so it waits until the model is done. The
        // same paragraphs are kept and sent, so that the history shows what was read.
        const help = asksModel.helpBeside(answered.content).map((text) => `\n\n${text}`);
        const content = [answered.content, ...help].join("");
        await keepAnswer(c.var, record, key, { ...answered, content, questions });
        await stream.say(help.join(""));
      } else {
        // No answer has been heard yet, so the program's can take its place, and the note is kept
        // with it.
        const content = `${FALLBACK}\n\n${reply.answer}`;
        await keepAnswer(c.var, record, key, { content, thinking: reply.steps.join(""), questions });
        await stream.tell(reply.steps, content);
      }
      await stream.end(questions);
    });
  });
