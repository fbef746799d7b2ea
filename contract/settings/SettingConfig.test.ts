import { expect, test } from "vitest";
import { filterShenshaList } from "./filterShenshaList.ts";
import { GeJuConfig } from "./GeJuConfig.ts";
import { rowsOf } from "./presets.ts";
import { SettingConfig } from "./SettingConfig.ts";
import type { ConfigMap } from "./storedObject.ts";

const read = (stored: ConfigMap) => SettingConfig.fromJson(stored);

test.each([
  [{}, SettingConfig.initial],
  // An integer may be stored as a text, and a setting under an older name.
  [
    { sizhuOrder: "1", yueZhiScore: "30" },
    { sizhuOrder: 1, yueZhiScore: 30 },
  ],
  [{ showShenTi: 0 }, { showTianGanSuoZhu: 0, showDizhiSuoZhu: 0 }],
  [
    { showShenTi: 0, showDiZhiSuoZhu: 1 },
    { showTianGanSuoZhu: 0, showDizhiSuoZhu: 1 },
  ],
  [{ showDizhiSuoZhu: null, showShenTi: 0 }, { showDizhiSuoZhu: 0 }],
  // What a setting does not allow costs that setting only.
  [
    { heErBuHuaType: 7, showNaYin: 1.5, ruoRange: "10-", ziweiJiaSihua: "廉破", sizhuOrder: 1 },
    { ...SettingConfig.initial, sizhuOrder: 1 },
  ],
  [
    { deDi: "4, 2,9", deLing: "", deShi: "x" },
    { deDi: [2, 4], deLing: [1, 2], deShi: [1, 2] },
  ],
  // The circulation of the elements goes by the mode until it is chosen.
  [{ model: 1 }, { wuxingCirculation: 0 }],
  [{ model: 2 }, { wuxingCirculation: 1 }],
  [{ model: 2, wuxingCirculation: 0 }, { wuxingCirculation: 0 }],
  [{ model: 1, wuxingCirculation: null }, { wuxingCirculation: 0 }],
])("%j reads as %j", (stored, expected) => {
  expect(read(stored)).toMatchObject(expected);
});

test("one unreadable shensha hides none of the others", () => {
  const names = ["天乙贵人", "将军箭", "桃花"];
  for (const shenshaConfig of ['{"tygr":0,"th":"x"}', { tygr: 0, th: null }]) {
    expect(filterShenshaList(names, read({ shenshaConfig }).shenshaConfig)).toEqual(["将军箭", "桃花"]);
  }
  for (const shenshaConfig of ["", "{", "[]", 5]) {
    expect(filterShenshaList(names, read({ shenshaConfig }).shenshaConfig)).toEqual(names);
  }
});

test("the shensha of the seven luminaries are kept by their names", () => {
  expect(SettingConfig.toJson({ shensha: ["三刑", "驿马"], lnshensha: [] })).toEqual({
    shensha: "三刑,驿马",
    lnshensha: "",
  });
  expect(read({ shensha: "驿马,三刑,天外", lnshensha: "" })).toMatchObject({
    shensha: ["三刑", "驿马"],
    lnshensha: [],
  });
  expect(read({ shensha: '[{"value":"yima"}]' }).shensha).toEqual(SettingConfig.initial.shensha);
});

test.each([285, "-100", 0, 10_000, -1001, 12.5])("a return year of %j", (mingjiReturnYear) => {
  const isYear = [285, "-100"].includes(mingjiReturnYear);
  expect(read({ pz: { mingjiReturnYear } }).pz.mingjiReturnYear).toBe(isYear ? Number(mingjiReturnYear) : 285);
});

test("the pattern rules are stored in one exact form, in whatever order they were put together", () => {
  const tomb = '{"type":2,"benBuTouZhongYuTou":1,"muKu":1,"cangGanBuTou":1}';
  const stored =
    `{"zi":{"type":1},"chou":${tomb},"yin":{"type":1},"mao":{"type":1},"chen":${tomb},"si":{"type":1},` +
    `"wu":{"type":1},"wei":${tomb},"shen":{"type":1},"you":{"type":1},"xu":${tomb},"hai":{"type":1},` +
    '"yueLingSanHeBianGe":1,"yueLingSanHuiBianGe":1,"zhuanWangGe":1,"congRuoGe":1}';
  const { zi, ...rest } = GeJuConfig.initial;
  expect(SettingConfig.toJson({ geJuConfig: { ...rest, zi } })).toEqual({ geJuConfig: stored });
  expect(read({ geJuConfig: stored }).geJuConfig).toEqual(GeJuConfig.initial);
});

test("a pattern rule that is left out does not count, and a rule is completed", () => {
  const { geJuConfig } = read({ geJuConfig: { zhuanWangGe: 1, zi: null, chou: {}, yin: { type: 2 }, mao: 3 } });
  expect(geJuConfig).toMatchObject({
    zhuanWangGe: 1,
    congRuoGe: 0,
    zi: { type: 1 },
    chou: { type: 1 },
    mao: { type: 1 },
  });
  expect(geJuConfig.yin).toEqual({ type: 2, benBuTouZhongYuTou: 1, muKu: 1, cangGanBuTou: 1 });
});

test("from 详细模式 to 简洁模式 and back a member keeps how charts are computed, and the explanations", () => {
  const own = { ...SettingConfig.initial, model: 1 as const, learnTip: 0 as const, qiangRuoType: 3 as const };
  const chosen = { ...own, ziShiWeiMing: 0 as const, ryslfy: 2 as const, ruoRange: "20-49" };
  expect({ ...chosen, ...rowsOf(2) }).not.toEqual(chosen);
  expect({ ...chosen, ...rowsOf(2), ...rowsOf(1) }).toEqual(chosen);
});
