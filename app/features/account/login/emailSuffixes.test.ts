import { expect, test } from "vitest";
import { emailSuffixes } from "./emailSuffixes.ts";

test("the dictionary's mail services are read in any of its forms", () => {
  const entry = [
    " @a.cn ",
    "b.cn",
    { dictValue: "c.cn", label: "@a.cn" },
    { value: "d.cn" },
    { other: 1 },
    7,
    "",
    null,
  ];
  expect(emailSuffixes(entry)).toEqual(["@a.cn", "@b.cn", "@d.cn"]);
  for (const nothing of [undefined, "@a.cn", [], [{}]]) expect(emailSuffixes(nothing)).toHaveLength(2);
});
