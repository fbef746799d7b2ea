import { expect, test } from "vitest";
import { pillarColumn } from "#engines/bazi/index.ts";
import { HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";
import { Reading } from "./Reading.ts";

test("read from the day stem, every pillar says what the server says of it", () => {
  for (const day of HeavenStem.names.map((name) => HeavenStem.fromName(name))) {
    for (const name of SixtyCycle.names) {
      const column = { zhuName: "年柱", ...pillarColumn(SixtyCycle.fromName(name), day) };
      expect(Reading.fromStem(day.getName(), column), `${day} ${name}`).toEqual(Reading.fromDay(column));
    }
  }
});
