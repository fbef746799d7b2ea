import { expect, test } from "vitest";
import { GeJuConfig } from "./GeJuConfig.ts";
import { ShenshaConfig } from "./ShenshaConfig.ts";
import { storedObject } from "./storedObject.ts";

const tomb = '{"type":2,"benBuTouZhongYuTou":1,"muKu":1,"cangGanBuTou":1}';
const stored =
  `{"zi":{"type":1},"chou":${tomb},"yin":{"type":1},"mao":{"type":1},"chen":${tomb},"si":{"type":1},` +
  `"wu":{"type":1},"wei":${tomb},"shen":{"type":1},"you":{"type":1},"xu":${tomb},"hai":{"type":1},` +
  '"yueLingSanHeBianGe":1,"yueLingSanHuiBianGe":1,"zhuanWangGe":1,"congRuoGe":1}';

const encode = (config: GeJuConfig) => JSON.stringify(GeJuConfig.toJson(config));

test("the pattern rules are stored as one exact text, in whatever order they were put together", () => {
  const { zi, congRuoGe, ...rest } = GeJuConfig.preset;
  expect(encode(GeJuConfig.preset)).toBe(stored);
  expect(encode({ ...(congRuoGe && { congRuoGe }), ...rest, ...(zi && { zi }) })).toBe(stored);
  expect(GeJuConfig.fromJson(storedObject(stored) ?? {})).toEqual(GeJuConfig.preset);
});

test("what is not set stays unset, and a rule without a type takes the main qi", () => {
  expect(encode(GeJuConfig.fromJson({ zhuanWangGe: 0, zi: null, chou: {} }))).toBe(
    '{"chou":{"type":1},"zhuanWangGe":0}',
  );
  expect(ShenshaConfig.toJson(ShenshaConfig.fromJson({ th: 0, lx: 2, tygr: null, unknown: 1 }))).toEqual({
    lx: 2,
    th: 0,
  });
});

test.each([{ zi: 1 }, { zi: '{"type":1}' }, { zi: { type: "1" } }, { congRuoGe: "1" }])("%j is unreadable", (map) => {
  expect(() => GeJuConfig.fromJson(map)).toThrow(TypeError);
});
