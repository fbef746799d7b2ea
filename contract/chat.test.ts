import { expect, test } from "vitest";
import { readReply } from "#contract/chat.ts";

const read = (text: string) => {
  const { thinking, answer, questions, isDone } = readReply(text);
  return [thinking, answer, questions.join("|"), isDone];
};

test.each([
  ["nothing before the first event", "data: x\nevent: answer\ndata: y\n", ["", "y", "", false]],
  ["one of two blanks stays", "event: answer\ndata: a\ndata:  b\n", ["", "a b", "", false]],
  ["a line waits for its end", "event: answer\ndata: a\ndata: b", ["", "a", "", false]],
  [
    "only answers are unescaped",
    "event:thinking\ndata:a\\nb\nevent:answer\ndata:a\\nb\n",
    ["a\\nb", "a\nb", "", false],
  ],
  ["returns and comments", ": hi\r\nevent: answer\r\ndata: a\r\n\r\nid: 1\r\ndata: b\r\n", ["", "ab", "", false]],
  ["questions go on", "event: question\ndata: A&B\ndata: &C & \nevent: done\n", ["", "", "A|B|C", true]],
  [
    "nothing after the end",
    "event: answer\ndata: a\nevent: done\ndata: b\nevent: answer\ndata: c\n",
    ["", "a", "", true],
  ],
  ["a refusal is no reply", '{"code":400,"msg":"data: x"}', ["", "", "", false]],
])("%s", (_, text, reply) => expect(read(text)).toEqual(reply));
