import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { ChatPageState } from "./ChatPageState.ts";

const reply = (answer: string, end = "event: question\ndata: A&B\nevent: done\n") =>
  `event: thinking\ndata: 想\nevent: answer\ndata: ${answer}\n${end}`;
const said = (id: number, type: number, content: string) => ({ id, type, content, key: `k${id}` });

async function openChat(answers: Record<string, unknown>, question = "") {
  const account = await testAccount({
    "/ai/model": null,
    "/member/archive/7": refused("网络异常"),
    "/ai/getHistory/7": [],
    "/ai/chat/stream": reply("好"),
    ...answers,
  });
  const { page, state } = account.open("/ai/chat", (open) => new ChatPageState(open, "7", question));
  const seen = () => state.conversation.messages.map(({ role, content, state }) => `${role} ${content} ${state}`);
  const settle = () => account.device.clock.advance(10);
  await settle();
  return { ...account, page, state, seen, settle };
}

test("a new talk begins with a greeting, and goes on with questions", async () => {
  const { state, seen, settle, asked } = await openChat({});
  expect(seen()).toEqual(["ai 好 ready"]);
  state.write("  ");
  await state.send();
  state.write(" 今年呢 ");
  await state.send();
  await settle();
  expect(seen().slice(1)).toEqual(["user 今年呢 ready", "ai 好 ready"]);
  expect(state.conversation.messages.at(-1)?.recomQuestions).toEqual(["A", "B"]);
  expect(asked("/ai/chat/stream")).toMatchObject([
    { message: "" },
    { message: "今年呢", archiveId: "7", stream: true },
  ]);
});

test("a history that cannot be read is no empty one", async () => {
  let isOffline = true;
  const history = () => {
    if (isOffline) throw new HttpFailure("badResponse", { status: 500 });
    return [said(1, 1, "您好")];
  };
  const { state, seen, settle, asked } = await openChat({ "/ai/getHistory/7": history });
  expect([seen(), state.conversation.history.hasFailed]).toEqual([[], true]);
  isOffline = false;
  state.reload();
  await settle();
  expect(seen()).toEqual(["ai 您好 ready"]);
  expect(asked("/ai/chat/stream")).toEqual([]);
});

test("what is asked while the history comes stands there once, and older pages end where that began", async () => {
  const full = Array.from({ length: 10 }, (_, i) => said(20 - i, 1, `${20 - i}`));
  let key = "";
  let answer = (_: object) => {};
  const first = new Promise((resolve) => {
    answer = resolve;
  });
  const { state, seen, settle, asked } = await openChat(
    {
      "/ai/getHistory/7": ({ query }: SentRequest) => (query.pageNum === "1" ? first : [said(9, 2, "旧")]),
      "/ai/chat/stream": ({ body }: SentRequest) => {
        key = (body as { key: string }).key;
        return reply("新");
      },
    },
    "问",
  );
  expect(seen()).toEqual(["user 问 ready", "ai 新 ready"]);
  answer([{ ...said(21, 2, "问"), key }, ...full.slice(0, 9)]);
  await settle();
  expect(seen()).toHaveLength(11);
  await state.conversation.history.loadNext();
  expect(seen()[0]).toBe("user 旧 ready");
  expect(asked("/ai/getHistory/7").at(-1)).toMatchObject({ pageNum: "2", until: "21" });
});

test("an answer that breaks off stays, and is asked for again by its key", async () => {
  const keys: string[] = [];
  let isBroken = true;
  const { state, seen, settle } = await openChat(
    {
      "/ai/chat/stream": ({ body, onText }: SentRequest) => {
        keys.push((body as { key: string }).key);
        if (!isBroken) return reply("完整");
        onText?.(reply("一半", ""));
        throw new HttpFailure("connectionError");
      },
    },
    "问",
  );
  expect(seen()).toEqual(["user 问 ready", "ai 一半 unfinished"]);
  isBroken = false;
  const last = state.conversation.messages.at(-1);
  if (last) state.retry(last);
  await settle();
  expect(seen()).toEqual(["user 问 ready", "ai 完整 ready"]);
  expect(keys[1]).toBe(keys[0]);
});

test("a reload loses neither what is being typed nor a question that the server has not answered", async () => {
  let history: object[] = [said(1, 1, "您好")];
  let key = "";
  const { state, seen, open, settle } = await openChat({
    "/ai/getHistory/7": () => history,
    "/ai/chat/stream": ({ body }: SentRequest) => {
      key = (body as { key: string }).key;
      throw new HttpFailure("connectionError");
    },
  });
  state.write("今年呢");
  await state.send();
  await settle();
  state.write("明");
  const afterReload = async () => {
    const { state } = open("/ai/chat?", (page) => new ChatPageState(page, "7", ""));
    await settle();
    return [state.input, ...state.conversation.messages.map(({ content, state }) => `${content} ${state}`)];
  };
  expect(seen()).toHaveLength(3);
  expect(await afterReload()).toEqual(["明", "您好 ready", "今年呢 ready", " unfinished"]);
  history = [{ ...said(3, 1, "好"), key }, { ...said(2, 2, "今年呢"), key }, ...history];
  expect(await afterReload()).toEqual(["明", "您好 ready", "今年呢 ready", "好 ready"]);
});

test("a refusal is told in the place of the answer", async () => {
  const { seen } = await openChat({ "/ai/chat/stream": refused("提问太频繁，请稍后再试") }, "问");
  expect(seen()).toEqual(["user 问 ready", "ai 提问太频繁，请稍后再试 failed"]);
});

test("somebody else has a talk of their own, and the old answer reaches nobody", async () => {
  let old: SentRequest | undefined;
  const { state, seen, settle, navigator, page } = await openChat(
    {
      "/ai/getHistory/8": [said(1, 1, "八")],
      "/ai/chat/stream": (request: SentRequest) => {
        old = request;
        return new Promise(() => {});
      },
    },
    "问",
  );
  const chosen = state.choose();
  navigator.pop("8");
  await chosen;
  await settle();
  expect(old?.signal?.aborted).toBe(true);
  old?.onText?.(reply("晚了"));
  expect([seen(), page.name]).toEqual([["ai 八 ready"], "/ai/chat?archiveId=8&question="]);
});

test("a language model is agreed to before the first question", async () => {
  const { state, settle, navigator, asked } = await openChat({
    "/ai/model": { host: "models.example", model: "m" },
    "/member/config": { id: "1" },
    "/member/config/update": null,
    "/ai/getHistory/7": [said(1, 1, "您好")],
  });
  state.write("问");
  const sent = state.send();
  await settle();
  expect([navigator.stack.length, asked("/ai/chat/stream")]).toEqual([3, []]);
  navigator.pop(true);
  await settle();
  await sent;
  expect(asked("/member/config/update")).toMatchObject([{ aiModel: "models.example" }]);
  expect([asked("/ai/chat/stream").length, state.answering.isByModel]).toEqual([1, true]);
});
