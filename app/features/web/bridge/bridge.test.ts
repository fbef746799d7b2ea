import { expect, test } from "vitest";
import { parametersFor } from "./parametersFor.ts";
import { readMessage } from "./readMessage.ts";

test.each([
  ["goBack", { action: "goBack" }],
  ['["goBack"]', { action: "goBack" }],
  ["please cancelBack", { action: "cancelBack" }],
  ['{"action":"navigateTo"}', { action: "navigateTo", route: "", params: {}, callbackId: "" }],
  ['{"action":"navigateTo","route":5}', undefined],
  ['{"action":"uni"}', undefined],
  ['{"action":"deleteAll"}', undefined],
  ["null", undefined],
  [{ action: "goBack" }, undefined],
])("a page says %j", (text, message) => expect(readMessage(text)).toEqual(message));

test.each([
  ["/detail", { archiveId: 7 }, { archiveId: "7" }],
  ["/detail", {}, { archiveId: "3" }],
  ["/detail", { archiveId: "../logout" }, undefined],
  ["/ai/chat", { question: "今年\n运势", archiveId: null }, { question: "今年\n运势", archiveId: "3" }],
  ["/ai/chat", { question: "运".repeat(501) }, undefined],
  ["/discover/detail", { date: "2027-01-01" }, { date: "2027-01-01", archiveId: "3" }],
  ["/archive/select", { archiveId: "", compositeStorage: "h5" }, { archiveId: "3", compositeStorage: "h5" }],
  ["/family/tree/edit", { id: 5 }, { id: "5" }],
  ["/family/tree/edit", { source: "x" }, undefined],
  ["/setting", {}, undefined],
  ["toString", {}, undefined],
])("a page of record 3 asks for %s with %j", (route, given, parameters) =>
  expect(parametersFor(route, given, "3")).toEqual(parameters),
);
