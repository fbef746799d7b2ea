import { expect, test } from "vitest";
import { ArchiveParams, ArchiveSave } from "./archive.ts";

test("a stored record is read back; what is missing has its initial value, and a wrong type is an error", () => {
  const record = {
    ...ArchiveParams.blank,
    name: "李白",
    tagId: "0",
    tagName: "本人",
    zhenTaiYangShi: 0,
    summerTime: 1,
  };
  const json = ArchiveParams.toJson(record);
  expect(Object.keys(json)).toHaveLength(15);
  expect(ArchiveParams.fromJson(json)).toEqual({ ...record, tagName: "全部" });
  expect(ArchiveParams.fromJson({ zhenTaiYangShi: null })).toMatchObject({ zhenTaiYangShi: 1, birthAddress: "" });
  expect(() => ArchiveParams.fromJson({ gender: "1" })).toThrow();
});

test("the server takes the codes of places and groups as numbers too", () => {
  const { id, provCode, tagId } = ArchiveSave.parse({ name: "李白", provCode: 330000, tagId: 7 });
  expect([id, provCode, tagId]).toEqual(["", "330000", "7"]);
});
