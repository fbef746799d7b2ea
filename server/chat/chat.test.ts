/*
 * Runs the chat routes against a real test server and a small local HTTP server that plays the
 * language model. Each test sets what that model answers through `script`, asks as one logged-in
 * member, and then looks at the reply, at the kept history, or at `heard`, the requests that
 * reached the model. Server, member, clock and `heard` are shared, so order matters: the clock is
 * moved on midway, and the consent given in the first test with a model still holds in the later
 * ones.
 */
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { type ChatRecord, readReply } from "#contract/chat.ts";
import { testServer } from "../testServer.ts";
import { LanguageModel } from "./LanguageModel.ts";

/** What the next answers of the language model are: pieces of the body, or a status. */
let script: (response: ServerResponse) => void = () => {};
/**
 * Filled before the model answers, so a request counts even if its reply fails. Tests empty it by
 * its length, as the server goes on pushing to this same array.
 */
const heard: { messages: { role: string; content: string }[] }[] = [];
const model = createServer(async (request, response) => {
  let body = "";
  for await (const piece of request) body += piece;
  heard.push(JSON.parse(body));
  script(response);
}).listen(0, "127.0.0.1");
/**
 * A function, because port 0 lets the system choose, and the address is known only once the server
 * listens; hence the wait before anything else is set up.
 */
const modelUrl = () => `http://127.0.0.1:${(model.address() as AddressInfo).port}/v1`;

type Server = Awaited<ReturnType<typeof testServer>>;
let server: Server;
let member: Awaited<ReturnType<Server["member"]>>;
let sessionId = "";

beforeAll(async () => {
  await vi.waitFor(() => expect(model.listening).toBe(true));
  server = await testServer({ ai: { url: modelUrl(), model: "tested" } });
  // Noon in China on New Year's Day: 今年 is 2027 and 明年 2028 in the answers below.
  server.clock.now = Date.parse("2027-01-01T12:00:00+08:00");
  await server.visitor("/sms/code?mobile=13900000001");
  const login = { mobile: "13900000001", code: server.sentCodes.at(-1)?.code };
  sessionId = (await server.visitor<{ sessionId: string }>("/sms/login", login)).data.sessionId;
  member = server.as(sessionId);
});
afterAll(async () => {
  await server.close();
  model.close();
});

/**
 * Name, hour, day and city are also what the test of privacy searches for in the requests to the
 * model. Change them in both places.
 */
const birth = {
  ...{ name: "秘密", birthTime: "2001-05-20 10:30", zhenTaiYangShi: 1, birthAddress: "北京市_北京市_东城区" },
  ...{ countryCode: "100000", provCode: "110000", cityCode: "110100", areaCode: "110101" },
};
const newRecord = async () => (await member<string>("/member/archive/save", birth)).data;

/**
 * An undefined key drops out of the JSON, and the server then makes up one of its own, so such
 * questions are never taken for repeated ones.
 */
async function ask(archiveId: string, message: string, key?: string, headers = {}) {
  const response = await server.app.request("/ai/chat/stream", {
    method: "POST",
    headers: { sessionId, ...headers },
    body: JSON.stringify({ archiveId, message, key }),
  });
  return readReply(await response.text());
}
/**
 * The newest comes first, each as its type and text: 2 for a question, 1 for an answer.
 */
const historyOf = async (id: string, query = "") =>
  (await member<ChatRecord[]>(`/ai/getHistory/${id}${query}`)).data.map(({ type, content }) => `${type} ${content}`);

test("a talk is kept, each question once, and goes on from there", async () => {
  const id = await newRecord();
  expect((await ask(id, "")).answer).toMatch(/^您好/);
  const first = await ask(id, "今年事业怎么样？", "k1");
  expect(first).toMatchObject({ isDone: true, thinking: expect.stringContaining("官杀与印星加倍计分：−11。") });
  expect(first.answer).toMatch(/^\*\*2027年是这十年里事业最吃力的一年/);
  expect(first.questions).toHaveLength(3);
  expect((await ask(id, "今年事业怎么样？", "k1")).answer).toBe(first.answer);
  expect((await ask(id, "那明年呢", "k2", { "Accept-Language": "zh-hant" })).answer).toMatch(/2028年.*事業/);

  const all = await historyOf(id);
  // Five messages from four requests: the empty one left a greeting but no question, and the
  // second k1 left nothing. What was answered in traditional characters is read here in simplified
  // ones, as this request names no language.
  expect(all.map((each) => each.slice(0, 6))).toEqual([
    expect.stringMatching(/^1 /),
    "2 那明年呢",
    "1 **20",
    "2 今年事业",
    "1 您好，我",
  ]);
  // This takes the second message, not the first. Since `until` includes the message it names, two
  // from there on are those at places 1 and 2.
  const [, newest] = (await member<ChatRecord[]>(`/ai/getHistory/${id}`)).data;
  expect(await historyOf(id, `?until=${newest?.id}&pageSize=2`)).toEqual(all.slice(1, 3));
  await member(`/member/archive/delete?archiveId=${id}`);
  expect((await member(`/ai/getHistory/${id}`)).code).toBe(410);
});

test("in a talk today is the day on the clock of whoever asks, also of what was asked before", async () => {
  const id = await newRecord();
  // In minutes from UTC: noon in China is 4:00 UTC, and seven hours less make it 21:00 on December
  // 31. So 明天 is January 1 here, and January 2 in China.
  const inVancouver = { zone: "-420" };
  expect((await ask(id, "今天是几号", "v1", inVancouver)).answer).toMatch(/^\*\*是12月31日（周四）/);
  expect((await ask(id, "明天适合搬家吗", "v2", inVancouver)).answer).toMatch(/^\*\*1月1日（周五）/);
  expect((await ask(id, "那天几点好", "v3", inVancouver)).answer).toMatch(/^\*\*1月1日/);
});

test.each(["", "0"])("whoever keeps only a small grandchild is told of that child, in group %j", async (tagId) => {
  const child = { ...birth, birthTime: "2020-05-27 08:30", tagId };
  const { data: id } = await member<string>("/member/archive/save", child);
  expect((await ask(id, "我孙子是什么性格")).answer).toMatch(/^\*\*他/);
  await member(`/member/archive/delete?archiveId=${id}`);
});

test("too long and too many questions are refused, also when they come at once or their record is deleted", async () => {
  // Gives the bare response, since a refusal is JSON and no stream that could be read as a reply.
  const asked = async (archiveId: string, message: string) =>
    server.app.request("/ai/chat/stream", {
      method: "POST",
      headers: { sessionId },
      body: JSON.stringify({ archiveId, message }),
    });
  const refused = async (answer: Response) => (await answer.text()).includes("提问太频繁，请稍后再试");
  const id = await newRecord();
  expect((await (await asked(id, "问".repeat(501))).json()).msg).toBe("提问最多500字");
  // Leaves the questions of the tests above behind, so that the count starts from nothing.
  server.clock.now += 2 * 3_600_000;
  // All 61 are sent before any is awaited. Exactly one refusal means that 60 pass, and that
  // questions arriving together cannot slip past the count.
  const askMuch = async (id: string) =>
    (await Promise.all(Array.from({ length: 61 }, () => asked(id, "谢谢").then(refused)))).filter(Boolean);
  expect(await askMuch(id)).toHaveLength(1);
  await member(`/member/archive/delete?archiveId=${id}`);
  // A new record does not help: the count belongs to the member and outlives the deleted record.
  const other = await newRecord();
  expect(await refused(await asked(other, "你好"))).toBe(true);
  server.clock.now += 3_600_000;
  expect(await askMuch(other)).toHaveLength(1);
  // The clock was wrong, and is put back.
  server.clock.now -= 3_600_000;
  // What was counted at the later hour must not lock the member out at the earlier one.
  expect(await refused(await asked(other, "你好"))).toBe(false);
});

/**
 * One event of the model's stream. Without a finish reason more is expected, and a body that ends
 * there counts as broken off.
 */
const piece = (delta: object, finish_reason: string | null = null) =>
  `data: ${JSON.stringify({ choices: [{ delta, finish_reason }] })}\n\n`;
/**
 * Consent names a host, so agreeing to one says nothing about another.
 */
const agree = (aiModel: string) => member("/member/config/update", { aiModel });

test("a model is asked only by those who agree, and never learns who they are", async () => {
  const id = await newRecord();
  // The thinking comes inside the answer, between tags that are themselves split over pieces.
  // Neither tags nor blank lines around them may reach the reader.
  script = (response) => {
    const body = Buffer.from(
      [piece({ content: " <thi" }), piece({ content: "nk>想一" }), piece({ content: "想</thi" })].join("") +
        [piece({ content: "nk>\n\n今年" }), piece({ content: "不错。" }, "stop"), "data: [DONE]\n\n"].join(""),
    );
    // Pieces end anywhere, also within a character.
    for (let i = 0; i < body.length; i += 7) response.write(body.subarray(i, i + 7));
    response.end();
  };
  await ask(id, "今年运势怎么样");
  expect((await ask(id, "我是几点出生的")).answer).toContain("10:30");
  await agree("models.example");
  await ask(id, "今年财运如何");
  // Covers both cases: no consent at all, and consent to a different host.
  expect(heard).toEqual([]);

  const host = new URL(modelUrl()).host;
  expect((await member("/ai/model")).data).toEqual({ host, model: "tested" });
  await agree(host);
  expect(await ask(id, "我不想活了")).toMatchObject({ answer: expect.stringContaining("12356") });
  // Harmless by itself, but it follows words of danger, so the program answers this one as well.
  expect(await ask(id, "明年呢")).toMatchObject({ answer: expect.stringContaining("12356") });
  expect(heard).toEqual([]);
  // Only after a while the talk is about luck again.
  await ask(id, "今年事业怎么样");
  await ask(id, "我适合什么行业");
  // The two questions before may have reached the model; without this the first request below
  // would not be the one just asked.
  heard.length = 0;
  expect(await ask(id, "明年财运呢")).toMatchObject({ thinking: "想一想", answer: "今年不错。", isDone: true });
  const [request] = heard;
  expect(request?.messages.at(-1)).toEqual({ role: "user", content: "明年财运呢" });
  // The model gets the pillars worked out from the birth, not the birth itself.
  expect(request?.messages[0]?.content).toContain("四柱：辛巳 癸巳 癸未 丁巳");
  // Small talk may be more than it was taken for.
  await ask(id, "哈哈好的");
  expect(heard.at(-1)?.messages[0]?.content).toMatch(/2027丁未\|累.*搬家1月5日/s);
  // Looks through each request since the emptying, with the earlier messages that it carries: the
  // words of danger must not be passed on with them either.
  expect(JSON.stringify(heard)).not.toMatch(/秘密|10:30|05-20|5月20日|北京|不想活/);
});

test("a model answers whoever only may be in distress, and the program adds who listens", async () => {
  const id = await newRecord();
  const says = (answer: string) => {
    script = (response) => response.end(piece({ content: answer }, "stop"));
  };
  says("先投三家。");
  const { answer } = await ask(id, "失业半年了，撑不住了，什么时候能找到工作");
  // The program's paragraph follows the model's answer, and the history must hold both, just as
  // they were read.
  expect(answer).toMatch(/^先投三家。\n\n.*12356/);
  expect((await historyOf(id))[0]).toBe(`1 ${answer}`);
  // An answer that names the number itself gets nothing added.
  says("难受就拨打12356。");
  expect((await ask(id, "谁要打热线，我就问什么时候能找到工作")).answer).toBe("难受就拨打12356。");
  expect(heard.at(-1)?.messages.at(-2)?.content).toBe(answer);

  heard.length = 0;
  await ask(id, "我不想活了");
  await ask(id, "我想学画画行不行，我爸说没出息");
  // Right after danger a harmless question may still be part of it.
  expect((await ask(id, "今年财运怎么样")).answer).toContain("2027年");
  expect(heard).toEqual([]);
});

test("a model hears what is known of the talk, and of a new subject that was taken for it", async () => {
  const id = await newRecord();
  await ask(id, "他已读不回，是不是不喜欢我");
  await ask(id, "天天加班 想裸辞");
  // Without the s flag a dot stops at a line break, so the two subjects must stand on neighbouring
  // lines, the new one first.
  expect(heard.at(-1)?.messages[0]?.content).toMatch(/事业\/跳槽（.*\n.*感情\/不回消息（/);
});

test("when a model fails the program answers, unless it has begun to", async () => {
  const id = await newRecord();
  vi.spyOn(console, "error").mockImplementation(() => {});
  script = (response) => response.writeHead(401).end();
  expect((await ask(id, "今年运势怎么样")).answer).toMatch(/^模型暂时无法回答，以下由程序推算。\n\n\*\*2027年/);

  // The body ends without a finish reason after something was said. The program can no longer step
  // in, so only the question is kept, and the same key may ask again.
  script = (response) => response.end(piece({ content: "今年" }));
  expect(await ask(id, "明年运势怎么样", "broken")).toMatchObject({ answer: "今年", isDone: false });
  expect((await historyOf(id))[0]).toBe("2 明年运势怎么样");
  script = (response) => response.end(piece({ content: "明年很好。" }, "stop"));
  expect(await ask(id, "明年运势怎么样", "broken")).toMatchObject({ answer: "明年很好。", isDone: true });
  expect((await historyOf(id)).slice(0, 2)).toEqual(["1 明年很好。", "2 明年运势怎么样"]);
  vi.restoreAllMocks();
});

test("formulas of a model arrive as they are written", async () => {
  const id = await newRecord();
  // Holds what the stream could confuse: `\r` and `\t` as the start of formulas, a written
  // `<space>`, and a real tab and real line breaks.
  const answer = "木$\\rightarrow$火，2$\\times$3，<space>\n\n| a\tb |";
  script = (response) => response.end(piece({ content: answer }, "stop"));
  expect(await ask(id, "今年运势怎么样")).toMatchObject({ answer, isDone: true });
});

test("a model that never ends its line, or its answer, is given up", async () => {
  const replyTo = async (endless: string) => {
    script = (response) => {
      // Writes until the reader hangs up; that check is what ends the loop.
      const go = () => !response.destroyed && response.write(endless.repeat(1000), () => setImmediate(go));
      go();
    };
    for await (const _ of new LanguageModel({ url: modelUrl(), model: "tested" }).reply([]));
  };
  await expect(replyTo("a")).rejects.toThrow("end");
  // These lines do end, so a limit on one line would not stop them; the reply as a whole needs
  // one.
  await expect(replyTo(piece({ reasoning_content: "想" }))).rejects.toThrow("end");
});

test("what members say goes to no other host than the one they agreed to", async () => {
  heard.length = 0;
  // Status 307 repeats the request with its body. Following it would lead back to this server and
  // be heard twice.
  script = (response) => response.writeHead(307, { Location: `${modelUrl()}/elsewhere` }).end();
  await expect(new LanguageModel({ url: modelUrl(), model: "tested" }).reply([]).next()).rejects.toThrow();
  expect(heard).toHaveLength(1);
});

test("a silent model is given up", async () => {
  // The response is never ended: its first piece still arrives, and the wait for a second must
  // fail.
  script = (response) => response.write(piece({ content: "等" }));
  const reply = new LanguageModel({ url: modelUrl(), model: "tested" }, 50).reply([]);
  expect(await reply.next()).toMatchObject({ value: { answer: "等" } });
  await expect(reply.next()).rejects.toThrow();
});
