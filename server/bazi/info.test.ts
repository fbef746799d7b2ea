import { afterAll, describe, expect, test } from "vitest";
import { ArchiveInfo } from "#contract/archiveInfo.ts";
import { type Ask, testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

const beijing = {
  ...{ name: "李明", birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0, birthAddress: "北京市_北京市_东城区" },
  ...{ countryCode: "100000", provCode: "110000", cityCode: "110100", areaCode: "110101" },
};
const kashgar = {
  ...{ name: "买买提", birthTime: "1984-02-04 23:45", zhenTaiYangShi: 1, birthAddress: "新疆_喀什地区_喀什市" },
  ...{ countryCode: "100000", provCode: "650000", cityCode: "653100", areaCode: "653101" },
};
const unknown = { countryCode: "100000", provCode: "101000", cityCode: "101100", areaCode: "101101" };
const london = { countryCode: "982600", provCode: "982601", cityCode: "", areaCode: "", birthAddress: "英国_伦敦" };

const save = async (record: object, asker = member) => (await asker<string>("/member/archive/save", record)).data;
const infoOf = async (id: string, query = {}, asker: Ask = member) =>
  ArchiveInfo.parse((await asker(`/member/archive/info/${id}?${new URLSearchParams(query)}`)).data);
const elements = ({ xiJiList = [] }: ArchiveInfo) => xiJiList.map(({ wuXing }) => wuXing).join("");

test("a man of Beijing, by the clock", async () => {
  const info = await infoOf(await save(beijing));
  expect(info).toMatchObject({
    ...{ name: "李明", gender: 0, age: "24", shengxiao: "蛇", yinli: "2001年四月廿八 巳时" },
    ...{ birthSolarTime: "2001-05-20 10:30:00", bjTime: "2001-05-20 10:30", ztime: "2001-05-20 10:19" },
    ...{ country: "中国", birthAddress: "北京市 北京市 东城区", ryslfy: "丙火司令（子平真诠）" },
    birthJieQi: ["出生于", "立夏", "之后", "14天15小时45分"],
    birthQianHouJieQi: ["立夏：2001-05-05 18:45", "小满：2001-05-21 07:44", "芒种：2001-06-05 22:54"],
    ...{ mingZhuWuXing: "癸水", tianYunWuXing: "白蜡金", xingZuo: "金牛座", xingXiu: "昴宿", kongWang: "申酉" },
    ...{ taiYuan: "甲申", taiXi: "戊午", mingGong: "乙未", shenGong: "戊戌", mingGua: "艮卦" },
    ...{ riZhu: "癸未", riZangGan: "己丁乙", riNaYin: "杨柳木", tianGan: ["辛", "癸", "癸", "丁"] },
    ...{ qiangRuo: "弱", geJu: "正财格", shiShenZuHe: "财星坏印", tongDang: "12", yiDang: "88" },
    xijiExplain: expect.stringMatching(/^日主癸水，帮扶分12，为弱；生于夏月，金不当印。取水为用。金主义/),
    tongDangExplain: "天干与地支本气，月令会局按局计；生于夏月，金不当印。",
    nameWxList: [
      { text: "李", wuxing: "木" },
      { text: "明", wuxing: "火" },
    ],
  });
  expect(info.birthTianTiJieQi).toHaveLength(25);
  expect(info.birthTianTiJieQi?.slice(6, 9)).toEqual([
    "立夏：2001-05-05 18:45:00",
    "出生公历：2001-05-20 10:30:00",
    "小满：2001-05-21 07:44:00",
  ]);
  expect(info.benmingguaExplanation?.directions.map(({ direction }) => direction)).toEqual([
    ...["西南方", "西北方", "西方", "东北方"],
  ]);
});

test("a man of Kashgar, by his own sun", async () => {
  const info = await infoOf(await save(kashgar));
  expect(info).toMatchObject({
    ...{ ztime: "1984-02-04 20:35", bjTime: "1984-02-04 23:45", ryslfy: "戊土司令（子平真诠）", mingGua: "兑卦" },
    ...{ nianZhu: "甲子", yueZhu: "丙寅", riZhu: "戊辰", shiZhu: "壬戌", mingGong: "己巳", shenGong: "丙子" },
    ...{ birthJieQi: ["出生于", "立春", "之后", "0天0小时26分"], tongDang: "36", geJu: "七杀格" },
  });
  expect(elements(info)).toBe("土火金木水");
});

test.each([
  ["an unknown place", unknown, { ztime: "地区未知", bjTime: "2001-05-20 10:30", country: "中国" }],
  ["London", london, { bjTime: "2001-05-20 17:30", country: "英国", birthAddress: "英国 伦敦" }],
])("the times of a birth in %s", async (_, place, times) => {
  expect(await infoOf(await save({ ...beijing, ...place }))).toMatchObject(times);
});

test("explanations and places come in the reader's script, everything else in simplified characters", async () => {
  const id = await save({ ...beijing, birthAddress: "台湾省_台北市" });
  const reader = await server.member("13900000001", { "Accept-Language": "zh-hant" });
  const info = await infoOf(id, {}, reader);
  expect(info).toMatchObject({ geJu: "正财格", geJuExplain: expect.stringContaining("為正財") });
  expect(info).toMatchObject({ country: "中國", birthAddress: "台灣省 台北市" });
  expect(info.benmingguaExplanation).toMatchObject({ directions: [{ name: "生气" }, {}, {}, {}] });
  expect(info.benmingguaExplanation?.summary).toContain("艮為山");
});

describe("what somebody judges otherwise", () => {
  const judge = (path: string, choice: Record<string, string>, asker = member) =>
    asker(`/member/archive/${path}?${new URLSearchParams(choice)}`);
  const five = { xi: "木", xiang: "火", xian: "土", chou: "金", ji: "水" };
  const none = { xi: "", xiang: "", xian: "", chou: "", ji: "" };

  test("is kept with the record, and the rest follows from it", async () => {
    const archiveId = await save(kashgar);
    await judge("updateQiangRuo", { archiveId, qiangRuo: "从弱" });
    expect(await infoOf(archiveId)).toMatchObject({ qiangRuo: "从弱", defaultQiangRuo: "弱", geJu: "从杀格" });
    await judge("updateQiangRuo", { archiveId, geJu: "从财格" });
    await judge("updateSs", { archiveId, shiShenZuHe: "食神制杀" });
    await judge("updateXiJi", { archiveId, ...five });
    const info = await infoOf(archiveId);
    expect(info).toMatchObject({ qiangRuo: "从弱", geJu: "从财格", defaultGeJu: "从杀格", shiShenZuHe: "食神制杀" });
    expect(info.geJuExplain).toMatch(/^自选。日主从弱/);
    expect(elements(info)).toBe("木火土金水");
    await judge("updateXiJi", { archiveId, ...none });
    expect(elements(await infoOf(archiveId))).toBe("金水木火土");
  });

  test("stays with another name or hour, and ends with another birth", async () => {
    const id = await save(kashgar);
    await judge("updateSs", { archiveId: id, shiShenZuHe: "食神制杀" });
    await save({ ...kashgar, id, name: "阿里" });
    expect(await infoOf(id)).toMatchObject({ name: "阿里", shiShenZuHe: "食神制杀" });
    await member(`/member/archive/offsetHour?archiveId=${id}&offsetHour=2`);
    expect(await infoOf(id)).toMatchObject({ shiZhu: "癸亥", shiShenZuHe: "食神制杀" });
    await save({ ...kashgar, id });
    expect(await infoOf(id)).toMatchObject({ shiZhu: "壬戌", shiShenZuHe: "杀印相生" });
  });

  test("is back when a wrong birth is put right, at the second try too", async () => {
    const id = await save(kashgar);
    const judgedAt = async (birthTime: string) => {
      await save({ ...kashgar, id, birthTime });
      return (await infoOf(id)).shiShenZuHe;
    };
    await judge("updateSs", { archiveId: id, shiShenZuHe: "食神制杀" });
    expect(await judgedAt("1984-02-05 23:45")).not.toBe("食神制杀");
    expect(await judgedAt("1984-02-06 23:45")).not.toBe("食神制杀");
    expect(await judgedAt(kashgar.birthTime)).toBe("食神制杀");
    await judge("updateSs", { archiveId: id, shiShenZuHe: "" });
    await judgedAt("1984-02-05 23:45");
    expect(await judgedAt(kashgar.birthTime)).toBe("杀印相生");
  });

  test("goes into a copy, but not what was judged of an earlier birth time", async () => {
    const id = await save(kashgar);
    await judge("updateSs", { archiveId: id, shiShenZuHe: "食神制杀" });
    const { data: link } = await member<string>(`/member/archive/share/${id}`);
    const reader = await server.member("13900000002");
    const copied = async () => {
      const path = `/member/archive/saveShareArchive/${new URL(link).searchParams.get("archiveId")}`;
      return (await reader<string>(path)).data;
    };
    expect(await infoOf(await copied(), {}, reader)).toMatchObject({ shiShenZuHe: "食神制杀" });
    await save({ ...kashgar, id, birthTime: "1984-02-05 23:45" });
    const copy = await copied();
    await reader("/member/archive/save", { ...kashgar, id: copy });
    expect(await infoOf(copy, {}, reader)).toMatchObject({ shiShenZuHe: "杀印相生" });
  });

  test("follows the rules again when it says what they say", async () => {
    const archiveId = await save(kashgar);
    await judge("updateQiangRuo", { archiveId, qiangRuo: "强" });
    await judge("updateQiangRuo", { archiveId, qiangRuo: "弱" });
    await member("/member/config/update", { qiangRuoType: 2 });
    expect(await infoOf(archiveId)).toMatchObject({ qiangRuo: "均衡" });
    await member("/member/config/update", { qiangRuoType: 1 });
  });

  test("is compared with the rules at the hour that was judged", async () => {
    const archiveId = await save({ birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0 });
    const twoLater = { offsetHour: "2" };
    expect([(await infoOf(archiveId)).geJu, (await infoOf(archiveId, twoLater)).geJu]).toEqual(["正财格", "偏财格"]);
    await judge("updateQiangRuo", { archiveId, ...twoLater, geJu: "正财格" });
    expect(await infoOf(archiveId, twoLater)).toMatchObject({ geJu: "正财格" });
  });

  test("counts for one question before what is kept", async () => {
    const archiveId = await save(kashgar);
    await judge("updateQiangRuo", { archiveId, qiangRuo: "强" });
    expect(await infoOf(archiveId, { qiangRuo: "从弱", ...five })).toMatchObject({ qiangRuo: "从弱", geJu: "从杀格" });
    expect(elements(await infoOf(archiveId, five))).toBe("木火土金水");
    expect(elements(await infoOf(archiveId, { ...five, ji: "木" }))).toBe(elements(await infoOf(archiveId)));
  });

  test.each([
    ["updateQiangRuo", { qiangRuo: "很强" }, "没有这种强弱，请重新选择"],
    ["updateQiangRuo", { geJu: "<b>" }, "没有这种格局，请重新选择"],
    ["updateSs", { shiShenZuHe: "正官" }, "没有这种十神组合，请重新选择"],
    ["updateXiJi", { ...five, ji: "木" }, "喜用闲仇忌须各取一种五行"],
    ["updateXiJi", { xi: "木" }, "喜用闲仇忌须各取一种五行"],
    ["info/1", { geJu: "好格" }, "没有这种格局，请重新选择"],
  ])("%s refuses %o", async (path, choice, msg) => {
    expect(await judge(path, { archiveId: "1", ...choice })).toMatchObject({ success: false, msg });
  });

  test("is the owner's alone to save, and to read for whoever has the link", async () => {
    const archiveId = await save(kashgar);
    await judge("updateSs", { archiveId, shiShenZuHe: "食神制杀" });
    const { data: link } = await member<string>(`/member/archive/share/${archiveId}`);
    const word = new URL(link).searchParams.get("archiveId") ?? "";
    const other = await server.member("13900000002");
    expect(await infoOf(word, {}, other)).toMatchObject({ shiShenZuHe: "食神制杀" });
    expect(await other(`/member/archive/info/${archiveId}`)).toMatchObject({ success: false, data: null });
    for (const id of [archiveId, word])
      expect(await judge("updateSs", { archiveId: id, shiShenZuHe: "官印相生" }, other)).toMatchObject({
        success: false,
      });
    expect(await infoOf(archiveId)).toMatchObject({ shiShenZuHe: "食神制杀" });
  });
});
