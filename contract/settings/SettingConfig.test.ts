import fc from "fast-check";
import { expect, test } from "vitest";
import { chartSettings } from "./chartSettings.ts";
import { SettingConfig, wuxingCirculationFromConfigMap } from "./SettingConfig.ts";

const read = (map: object) => SettingConfig.fromJson({ ...map });

test("an empty configuration has every initial value and leaves the unset ones out", () => {
  const written = SettingConfig.toJson(read({}));
  const keys = Object.keys(written);
  expect(keys).toHaveLength(196);
  expect(keys.slice(0, 3)).toEqual(["paiPanEnter", "detailEnter", "language"]);
  expect(keys.at(-1)).toBe("liuyaoConfig");
  const unusual = Object.entries(written).filter(([, value]) => value !== 1 && value !== 0);
  expect(Object.fromEntries(unusual)).toEqual({
    congRuoRange: "",
    ruoRange: "",
    qiangRange: "",
    congQiangRange: "",
    ziweiMonthBasis: 2,
    ziweiSihuaPanSixiang: 2,
    ziweiJiaSihua: "廉破武阳",
    ziweiWuSihua: "贪阴右机",
    ziweiGengSihua: "阳武阴同",
    ziweiXinSihua: "巨阳曲昌",
    ziweiRenSihua: "梁紫辅武",
    ziweiGuiSihua: "破巨阴贪",
    qimenPaipanMethod: 2,
    qimenZhirunDays: 9,
    liuyaoConfig: "{}",
  });
  expect(Object.keys(written).filter((key) => written[key] === 0)).toEqual([
    "sizhuLiuyunOrder",
    "sizhuOrder",
    "liunnianDayunOrder",
    "chuanGongYaYun",
    "ganzhiYinyang",
    "ziweiSihuaLine",
    "ziweiSihuaShowRiganSihua",
    "ziweiSihuaShowSantaiBazuoEnguangTiangui",
    "ziweiBoshiSuixianFlow",
    "ziweiShowLiuhuo",
    "ziweiShowLiuling",
    "qimenShowChuanRen",
    "qimenDistinguishInnerOuterPan",
    "qimenColorMode",
    "qimenShowDaYun",
    "qimenShowLiuNian",
  ]);
});

test("what a record writes reads as the same record", () => {
  const anyValue = Object.entries(chartSettings).map(([key, { initial }]) => [
    key,
    typeof initial === "string"
      ? fc.string()
      : initial === undefined
        ? fc.option(fc.integer(), { nil: undefined })
        : fc.integer(),
  ]);
  const anyRecord = fc.record({ id: fc.option(fc.integer(), { nil: undefined }), ...Object.fromEntries(anyValue) });
  fc.assert(
    fc.property(anyRecord, (record) => {
      const text = JSON.stringify(SettingConfig.toJson(record as SettingConfig));
      expect(read(JSON.parse(text))).toEqual(record);
    }),
  );
});

test("a value of the wrong type costs its own setting only", () => {
  const record = read({ showNaYin: 1.5, sizhuOrder: "1", ruoRange: 3, yueZhiScore: "40", sizhuLiuyunOrder: 1 });
  expect(record).toEqual({ ...read({}), sizhuLiuyunOrder: 1 });
});

test.each([
  [{ id: "42" }, { id: 42 }],
  [{ id: 42 }, { id: 42 }],
  [{ id: "4a" }, { id: undefined }],
  [{ id: "" }, { id: undefined }],
  [{ showShenTi: 0 }, { showTianGanSuoZhu: 0, showDizhiSuoZhu: 0 }],
  [
    { showShenTi: 0, showDiZhiSuoZhu: 1 },
    { showTianGanSuoZhu: 0, showDizhiSuoZhu: 1 },
  ],
  [{ showDizhiSuoZhu: null, showShenTi: 0 }, { showDizhiSuoZhu: 0 }],
  [{ showDizhiSuoZhu: 1, showDiZhiSuoZhu: 0 }, { showDizhiSuoZhu: 1 }],
])("%j reads as %j", (map, expected) => {
  expect(read(map)).toMatchObject(expected);
});

test.each([
  [undefined, 1],
  [{}, 1],
  [{ model: 1 }, 0],
  [{ model: 2 }, 1],
  [{ model: 2, wuxingCirculation: 0 }, 0],
  [{ model: 1, wuxingCirculation: null }, 0],
  [{ wuxingCirculation: "0" }, 0],
  [{ wuxingCirculation: "no" }, 1],
  [{ wuxingCirculation: 1.9 }, 1],
])("the circulation of %j is %i", (map, expected) => {
  expect(wuxingCirculationFromConfigMap(map)).toBe(expected);
});
