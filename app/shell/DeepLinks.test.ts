import { expect, test } from "vitest";
import { readExtInfo, readLink } from "./DeepLinks.ts";

const tip = (archiveId: string, archiveName = "") => ({ kind: "shareTip", archiveId, archiveName });
const widget = (widget: number, asked = {}) => ({
  ...{ kind: "widget", widget, detailEnter: 1, setup: false, refresh: false },
  ...asked,
});

test.each([
  ["tesmir://widget?kind=4&setup=1", widget(4, { setup: true })],
  ["tesmir://widget?kind=x&refresh=1", widget(1, { refresh: true })],
  ["tesmir://sharetip?archiveId=k3-Fz_9&archiveName=%E5%BC%A0", tip("k3-Fz_9", "张")],
  ["tesmir://sharetip?archiveId=", undefined],
  ["https://tesmir.test/ulink/?host=sharetip&archiveId=7", tip("7")],
  ["https://tesmir.test/?host=widget&kind=4&detailEnter=2", widget(4, { detailEnter: 2 })],
  ["https://tesmir.test/?host=message&id=5&title=x", { kind: "message", id: "5" }],
  ["https://tesmir.test/?host=message&id=../allRead", undefined],
  ["https://elsewhere.test/?host=message&id=5", undefined],
  ["https://tesmir.test/ulink/?host=other&archiveId=7", undefined],
  ["https://elsewhere.test/ulink/?host=sharetip&archiveId=7", undefined],
  ["http://tesmir.test/ulink/?host=sharetip&archiveId=7", undefined],
  ["other://sharetip?archiveId=7", undefined],
  ["tesmir://sharetip?archiveId=../../logout", undefined],
  ["not a link", undefined],
])("the link %s", (link, target) => {
  expect(readLink(link, "https://tesmir.test")).toEqual(target);
});

test("the messenger names a record in text or numbers", () => {
  expect(readExtInfo('{"host":"sharetip","archiveId":12,"archiveName":"李四"}')).toEqual(tip("12", "李四"));
  expect(readExtInfo('{"host":"other","archiveId":12}')).toBeUndefined();
  expect(readExtInfo("{")).toBeUndefined();
});
