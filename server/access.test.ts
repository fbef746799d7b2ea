import { afterAll, beforeAll, expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { questions } from "./questions.ts";
import type { Services } from "./Services.ts";
import { sql } from "./store/sql.ts";
import { testServer } from "./testServer.ts";

/** What a path answers to whoever names what is Anna's. */
type Access =
  /** Everybody may ask, and learns nothing of her. */
  | "everybody"
  /** Members may ask, each about themselves. */
  | "oneself"
  /** Whoever has the link to a record sees its chart. */
  | "link"
  /** Nobody but her. */
  | "owner";

type Method = "PUT" | "DELETE" | undefined;
type Case = [path: string, access: Access, asked: string, body?: object | undefined, method?: Method];

const birth = { ...ArchiveParams.blank, birthTime: "1987-06-05 10:30" };
const moment = { date: "2024-02-04 16:35", calendarType: 0, paipanType: 0, zhenTaiYangShi: 1 };
const start = { ...moment, paipanMethod: 2, qijuType: 1 };
const cast = { question: "秘密", method: 2, date: "2024-02-10 12:00", calendarType: 0 };
const hexagrams = { originalHexagram: "山水蒙", changedHexagram: "山地剥" };
const taiyiMethod = { panStyle: 5, algorithm: 1, gender: 1, ziShiWeiMing: 1 };
const event = { source: 1, key: "k", year: 2020, ganZhi: "庚子", type: "升学", content: "秘密", yearType: 1 };
const movements = {
  ...{ daYun: "水运太过", siTian: "少阴君火", zaiQuan: "阳明燥金" },
  ...{ zhuYun: "土", keYun: "火", zhuQi: "少阳相火", keQi: "少阴君火" },
};
const circulation = { sizhuLiutong: 0, dayunLiunian: 1 };

/** Everything of Anna's that has an id. */
interface Ids {
  /** Of her record, or the word of the link to it. */
  record: string;
  event: string;
  group: string;
  relative: string;
  qimen: string;
  slot: string;
  cast: string;
  taiyi: string;
  message: string;
  composite: string;
  charts: string;
  /** Of a record of whoever asks. */
  own: string;
}

const cases = (her: Ids): Case[] => [
  ["GET /sms/code", "everybody", "/sms/code?mobile=13900000009"],
  ["GET /email/code", "everybody", "/email/code?email=a@example.com"],
  ["POST /sms/login", "everybody", "/sms/login", { mobile: "13900000001", code: "x" }],
  ["POST /email/login", "everybody", "/email/login", { email: "a@example.com", code: "x" }],
  ["POST /oneClick/login", "everybody", "/oneClick/login", {}],
  ["GET /wxopen/login", "everybody", "/wxopen/login"],
  ["GET /member/archive/hasBenRen", "everybody", "/member/archive/hasBenRen"],
  ["GET /member/archive/share", "everybody", "/member/archive/share"],
  ["GET /archive/invitation/:word", "everybody", `/archive/invitation/${her.record}`],
  ["POST /archive/invitation/:word", "everybody", `/archive/invitation/${her.record}`, birth],
  ["GET /sizhu/current", "everybody", "/sizhu/current?date=2024-02-04 16:35:00"],
  ["GET /location/weather/regeo", "everybody", "/location/weather/regeo?location=116,40"],
  ["GET /member/discovery/hourFolklore", "everybody", "/member/discovery/hourFolklore?time=2024-02-04 16:35:00"],
  ["GET /tool/info/all", "everybody", "/tool/info/all"],
  ["GET /dict/all", "everybody", "/dict/all"],
  ["GET /explain/get", "everybody", "/explain/get?type=naYin&data=海中金"],
  ["POST /explain/get", "everybody", "/explain/get", { type: "naYin", data: "海中金" }],
  ["GET /sizhu/agreementUrl", "everybody", "/sizhu/agreementUrl"],
  ["GET /app/upgrade/check", "everybody", "/app/upgrade/check"],
  ["POST /statistics/action", "everybody", "/statistics/action", { archiveId: her.record }],
  ["GET /member/archive/detailPageEnterRecord", "everybody", "/member/archive/detailPageEnterRecord"],
  ["GET /payment/tip-products", "everybody", "/payment/tip-products"],
  ["GET /sizhu/gongchuang", "everybody", "/sizhu/gongchuang"],

  ["GET /member/info/updateActiveTime", "oneself", "/member/info/updateActiveTime"],
  ["GET /logout", "oneself", "/logout"],
  ["GET /member/info/baseInfo", "oneself", "/member/info/baseInfo?id=1"],
  ["GET /member/info/updateBaseInfo", "oneself", "/member/info/updateBaseInfo?nickname=x&id=1&member=1"],
  ["GET /member/info/bindWx", "oneself", "/member/info/bindWx"],
  ["GET /member/info/unBindWx", "oneself", "/member/info/unBindWx"],
  ["GET /member/info/sendCode", "oneself", "/member/info/sendCode"],
  ["GET /member/info/mobileCheck", "oneself", "/member/info/mobileCheck?code=x"],
  ["GET /member/info/updateMobile", "oneself", "/member/info/updateMobile?mobile=13900000001&code=x&cert="],
  ["GET /member/info/logoff", "oneself", "/member/info/logoff"],
  ["GET /sys/message/list", "oneself", "/sys/message/list?member=1"],
  ["GET /sys/message/unReadNum", "oneself", "/sys/message/unReadNum"],
  ["GET /sys/message/unReadNums", "oneself", "/sys/message/unReadNums"],
  ["GET /sys/message/allRead", "oneself", "/sys/message/allRead"],
  ["GET /member/archive/hasXgz", "oneself", "/member/archive/hasXgz"],
  ["POST /member/archive/searchV2", "oneself", "/member/archive/searchV2", { name: "檀", member: 1 }],
  ["POST /member/archive/searchV2", "oneself", "/member/archive/searchV2", { tagId: her.group }],
  ["POST /member/archive/search", "oneself", "/member/archive/search", { name: "檀" }],
  ["GET /member/archive/defaultArchive", "oneself", "/member/archive/defaultArchive"],
  ["GET /member/archive/isNull", "oneself", "/member/archive/isNull"],
  ["GET /member/tag", "oneself", "/member/tag"],
  ["GET /member/archive/ganZhiRelation", "oneself", "/member/archive/ganZhiRelation?gan=甲,乙,丙,丁&zhi=子,丑,寅,卯"],
  [
    "GET /member/archive/wuxing/circulation",
    "oneself",
    "/member/archive/wuxing/circulation?tianGan=甲乙丙丁&diZhi=子丑寅卯",
  ],
  ["GET /sizhu/currentQiPan", "oneself", "/sizhu/currentQiPan?date=2024-02-04 16:35:00"],
  ["GET /archive/invitation/add", "oneself", "/archive/invitation/add"],
  ["POST /member/archive/import/recognize", "oneself", "/member/archive/import/recognize", new FormData()],
  ["POST /member/qimen/start/v2", "oneself", "/member/qimen/start/v2", start],
  ["GET /member/qimen/list", "oneself", "/member/qimen/list"],
  ["GET /member/qimen/duanfa/catalog", "oneself", "/member/qimen/duanfa/catalog"],
  [
    "GET /member/qimen/1080-explanation",
    "oneself",
    "/member/qimen/1080-explanation?dayStem=甲&hourPillar=甲子&juShu=阳遁一局",
  ],
  ["POST /member/liuyao/start", "oneself", "/member/liuyao/start", { ...cast, ...hexagrams, question: "x" }],
  ["GET /member/liuyao/list", "oneself", "/member/liuyao/list"],
  ["GET /member/config", "oneself", "/member/config?id=1"],
  ["POST /member/config/update", "oneself", "/member/config/update", { id: "1", showNaYin: 0 }],
  ["GET /member/config/refresh", "oneself", "/member/config/refresh?model=1&id=1"],
  ["POST /ziwei/analysis/overview", "oneself", "/ziwei/analysis/overview", {}],
  // Whoever has no such record reads nothing.
  ["GET /member/archive/todayYunShi", "oneself", `/member/archive/todayYunShi?archiveId=${her.record}&date=2024-02-04`],
  [
    "GET /member/discovery/discoveryOverview",
    "oneself",
    `/member/discovery/discoveryOverview?archiveId=${her.record}&date=2024-02-04`,
  ],

  ...["todayEnergy", "weeklyEnergy", "monthlyEnergy"].map((path): Case => {
    const asked = `/member/discovery/${path}`;
    return [`GET ${asked}`, "oneself", `${asked}?archiveId=${her.record}&date=2024-02-04`];
  }),
  ["GET /location/weather/now", "oneself", "/location/weather/now?cityCode=440305&date=2024-02-04"],

  ["GET /member/archive/:id{\\d+|s-[\\w-]+}", "link", `/member/archive/${her.record}`],
  ["GET /member/archive/yuanMingJu/:id", "link", `/member/archive/yuanMingJu/${her.record}`],
  ["GET /member/archive/ziwei/:id", "link", `/member/archive/ziwei/${her.record}`],
  ["GET /member/archive/detail/:id", "link", `/member/archive/detail/${her.record}`],
  ["GET /member/archive/getMdhm/:id", "link", `/member/archive/getMdhm/${her.record}`],
  ["GET /member/archive/info/:id", "link", `/member/archive/info/${her.record}`],
  ["GET /member/archive/note/getBzDy", "link", `/member/archive/note/getBzDy?archiveId=${her.record}`],
  ["GET /member/archive/event/year", "link", `/member/archive/event/year?archiveId=${her.record}`],
  ["GET /circulation/relation", "link", `/circulation/relation?archiveId=${her.record}`],
  ["GET /circulation/getConfig", "link", `/circulation/getConfig?archiveId=${her.record}`],
  ["POST /circulation/updateConfig", "link", "/circulation/updateConfig", { archiveId: her.record, ...circulation }],
  ["GET /member/archive/saveShareArchive/:word", "link", `/member/archive/saveShareArchive/${her.record}`],
  ["GET /member/archive/dateKeywords", "link", `/member/archive/dateKeywords?archiveId=${her.record}&date=2024-02-04`],
  [
    "GET /member/archive/keywordDates",
    "link",
    `/member/archive/keywordDates?archiveId=${her.record}&month=2024-02&yiji=1`,
  ],
  [
    "POST /member/archive/ganZhiRelationDates",
    "link",
    "/member/archive/ganZhiRelationDates",
    { archiveId: Number(her.record) || her.record, month: "2024-02", pillar: 3 },
  ],
  ["POST /member/archive/searchV2", "link", "/member/archive/searchV2", { archiveId: her.record, guiRenType: 1 }],

  ["POST /member/archive/save", "owner", "/member/archive/save", { ...birth, id: her.record }],
  ["POST /member/archive/batchSave", "owner", "/member/archive/batchSave", [birth, { ...birth, id: her.record }]],
  ["GET /member/archive/offsetHour", "owner", `/member/archive/offsetHour?archiveId=${her.record}&offsetHour=2`],
  ["GET /member/archive/top", "owner", `/member/archive/top?archiveId=${her.record}&top=1`],
  ["GET /member/archive/delete", "owner", `/member/archive/delete?archiveId=${her.record}`],
  [
    "GET /member/archive/:judgement{updateQiangRuo|updateXiJi|updateSs}",
    "owner",
    `/member/archive/updateQiangRuo?archiveId=${her.record}&qiangRuo=强`,
  ],
  ["GET /member/archive/note", "owner", `/member/archive/note?archiveId=${her.record}&source=1`],
  ["POST /member/archive/note/save", "owner", "/member/archive/note/save", { archiveId: her.record, source: 1 }],
  ["GET /member/archive/event/list", "owner", `/member/archive/event/list?archiveId=${her.record}&source=1`],
  [
    "POST /member/archive/event/saveOrUpdate",
    "owner",
    "/member/archive/event/saveOrUpdate",
    { ...event, archiveId: her.record },
  ],
  [
    "POST /member/archive/event/saveOrUpdate",
    "owner",
    "/member/archive/event/saveOrUpdate",
    { ...event, archiveId: her.own, id: her.event },
  ],
  ["GET /member/archive/event/delete", "owner", `/member/archive/event/delete?id=${her.event}&source=1`],
  ["GET /member/archive/share/:id", "owner", `/member/archive/share/${her.record}`],
  ["POST /member/tag/save", "owner", "/member/tag/save", { id: her.group, tagName: "x" }],
  ["GET /member/tag/delete", "owner", `/member/tag/delete?id=${her.group}`],
  ["GET /member/family/tree/:id", "owner", `/member/family/tree/${her.relative}`],
  ["GET /member/family/tree/delete/:id", "owner", `/member/family/tree/delete/${her.relative}`],
  ["POST /member/family/tree/saveOrUpdate", "owner", "/member/family/tree/saveOrUpdate", { id: her.relative }],
  ["GET /sys/message/read/:id", "owner", `/sys/message/read/${her.message}`],
  ["GET /member/qimen/:record{\\d+}", "owner", `/member/qimen/${her.qimen}`],
  ["POST /member/qimen/:record{\\d+}/archives", "owner", `/member/qimen/${her.qimen}/archives`, start],
  [
    "DELETE /member/qimen/:record{\\d+}/archives/:slot{\\d+}",
    "owner",
    `/member/qimen/${her.qimen}/archives/${her.slot}`,
    undefined,
    "DELETE",
  ],
  [
    "PUT /member/qimen/:record{\\d+}/archives/:slot{\\d+}/config",
    "owner",
    `/member/qimen/${her.qimen}/archives/${her.slot}/config`,
    { paipanMethod: 1, qijuType: 1 },
    "PUT",
  ],
  [
    "GET /member/qimen/updateType",
    "owner",
    `/member/qimen/updateType?recordId=${her.qimen}&archiveId=${her.slot}&qijuType=2`,
  ],
  [
    "PUT /member/qimen/updateType",
    "owner",
    "/member/qimen/updateType",
    { recordId: her.qimen, archiveId: her.slot, qijuType: 2 },
    "PUT",
  ],
  ["DELETE /member/qimen/:record{\\d+}", "owner", `/member/qimen/${her.qimen}`, undefined, "DELETE"],
  ["GET /member/qimen/delete/:record{\\d+}", "owner", `/member/qimen/delete/${her.qimen}`],
  ["POST /member/qimen/note/:archive{\\d+}", "owner", `/member/qimen/note/${her.record}`, { note: "x" }],
  ["POST /member/qimen/supplement/:archive{\\d+}", "owner", `/member/qimen/supplement/${her.slot}`, { shiXiang: "x" }],
  ["PUT /member/qimen/duanfa/:archive{\\d+}", "owner", `/member/qimen/duanfa/${her.record}`, { itemIds: [1] }, "PUT"],
  ["GET /member/liuyao/:id{\\d+}", "owner", `/member/liuyao/${her.cast}`],
  ["POST /member/liuyao/note/:id{\\d+}", "owner", `/member/liuyao/note/${her.cast}`, { note: "x" }],
  ["DELETE /member/liuyao/:id{\\d+}", "owner", `/member/liuyao/${her.cast}`, undefined, "DELETE"],
  ["GET /member/liuyao/delete/:id{\\d+}", "owner", `/member/liuyao/delete/${her.cast}`],

  ["GET /member/:kind{hepan|multi}/list", "oneself", "/member/hepan/list"],
  [
    "POST /member/hepan/start",
    "owner",
    "/member/hepan/start",
    { archiveIdList: [her.own, her.record], questionType: "婚姻" },
  ],
  ["POST /member/multi/start", "owner", "/member/multi/start", { archiveIdList: [her.own, her.record] }],
  ["GET /member/hepan/detail/:id{\\d+}", "owner", `/member/hepan/detail/${her.composite}`],
  ["GET /member/multi/detail/:id{\\d+}", "owner", `/member/multi/detail/${her.charts}`],
  ["POST /member/hepan/update", "owner", "/member/hepan/update", { id: her.composite, commentDetail: "x" }],
  ["GET /member/:kind{hepan|multi}/delete/:id{\\d+}", "owner", `/member/multi/delete/${her.charts}`],

  ["POST /tool/wuyunliuqi/copy", "everybody", "/tool/wuyunliuqi/copy", movements],
  ["GET /member/archive/hask/:id", "link", `/member/archive/hask/${her.record}`],
  ["GET /member/archive/kxian", "link", `/member/archive/kxian?archiveId=${her.record}`],

  ["GET /member/archive/zhengyu/:id", "link", `/member/archive/zhengyu/${her.record}`],
  [
    "POST /member/archive/saveZhengYuPiZhu",
    "owner",
    "/member/archive/saveZhengYuPiZhu",
    { memberArchiveId: her.record, piZhu: "x" },
  ],
  ["POST /member/taiyi/start", "oneself", "/member/taiyi/start", { ...moment, ...taiyiMethod }],
  ["GET /member/taiyi/list", "oneself", "/member/taiyi/list"],
  ["GET /member/taiyi/:id{\\d+}", "owner", `/member/taiyi/${her.taiyi}`],
  [
    "GET /member/taiyi/:id{\\d+}/reading",
    "owner",
    `/member/taiyi/${her.taiyi}/reading?panStyle=3&algorithm=1&gender=0&offsetHour=0`,
  ],
  ["POST /member/taiyi/update/:id{\\d+}", "owner", `/member/taiyi/update/${her.taiyi}`, { note: "x" }],
  ["GET /ai/model", "oneself", "/ai/model"],
  ["GET /sys/recom/question/list", "everybody", "/sys/recom/question/list?type=1&num=3"],
  ["GET /ai/getHistory/:id", "owner", `/ai/getHistory/${her.record}`],
  ["POST /ai/chat/stream", "owner", "/ai/chat/stream", { message: "今年运势怎么样", archiveId: her.record }],

  ["GET /member/reports", "everybody", `/member/reports?archiveId=${her.record}`],
  ["GET /member/reports/entry-config", "everybody", "/member/reports/entry-config"],
  ["GET /app/review/popup/canPopup", "everybody", "/app/review/popup/canPopup"],
  ["POST /app/review/popup/record", "everybody", "/app/review/popup/record", {}],
  ["GET /app/push/key", "everybody", "/app/push/key"],
  ["POST /member/info/phoneInfo", "oneself", "/member/info/phoneInfo", { member: 1 }],

  ["DELETE /member/taiyi/:id{\\d+}", "owner", `/member/taiyi/${her.taiyi}`, undefined, "DELETE"],
  ["GET /member/taiyi/delete/:id{\\d+}", "owner", `/member/taiyi/delete/${her.taiyi}`],
];

const server = await testServer();
afterAll(() => server.close());

const anna = await server.member("13900000001");
const kept = async <Answer = string>(path: string, body?: object) => {
  const { success, msg, data } = await anna<Answer>(path, body);
  if (!success) throw new Error(`${path}: ${msg}`);
  return data;
};
const her = {} as Ids;
let word = "";

beforeAll(async () => {
  await kept("/member/info/updateBaseInfo?nickname=檀秘密");
  await kept("/member/tag/save", { tagName: "秘密" });
  her.group = (await kept<{ id: string }[]>("/member/tag")).at(-1)?.id ?? "";
  her.record = await kept("/member/archive/save", { ...birth, name: "檀越", tagId: her.group });
  await kept("/member/archive/note/save", { archiveId: her.record, source: 1, health: "秘密" });
  await kept("/member/archive/event/saveOrUpdate", { ...event, archiveId: her.record });
  await kept(`/member/qimen/note/${her.record}`, { note: "秘密" });
  await kept("/member/archive/saveZhengYuPiZhu", { memberArchiveId: her.record, piZhu: "秘密" });
  const [happened] = await kept<{ id: string }[]>(`/member/archive/event/list?archiveId=${her.record}&source=1`);
  her.event = happened?.id ?? "";
  await kept("/member/family/tree/saveOrUpdate", { key: "k", name: "秘密" });
  her.relative = "1";
  const question = { ...start, birthAddress: "秘密" };
  const { recordId } = await kept<{ recordId: string }>("/member/qimen/start/v2", question);
  her.qimen = recordId;
  her.slot = (await kept<{ archiveId: string }>(`/member/qimen/${recordId}/archives`, question)).archiveId;
  her.cast = await kept("/member/liuyao/start", { ...cast, ...hexagrams });
  const second = await kept("/member/archive/save", { ...birth, key: "second" });
  const compared = { archiveIdList: [her.record, second] };
  her.composite = await kept("/member/hepan/start", { ...compared, questionType: "婚姻" });
  await kept("/member/hepan/update", { id: her.composite, commentDetail: "秘密" });
  her.charts = await kept("/member/multi/start", compared);
  her.taiyi = await kept("/member/taiyi/start", { ...moment, ...taiyiMethod, birthAddress: "秘密" });
  await kept(`/member/taiyi/update/${her.taiyi}`, { shiXiang: "秘密", note: "秘密" });
  her.message = (await kept<{ id: string }[]>("/sys/message/list"))[0]?.id ?? "";
  word = new URL(await kept(`/member/archive/share/${her.record}`)).searchParams.get("archiveId") ?? "";
});

/** All that the database holds of Anna, but for what is computed from it. */
async function everythingOfHers() {
  const columns = await server.store.rows<{ name: string; owner: string }>(
    sql`select tables.name, min(columns.name) as owner from sqlite_master as tables, pragma_table_info(tables.name) as columns
        where tables.type = 'table' and tables.name <> 'fact' and columns.name in ('member', 'record') group by tables.name`,
  );
  const owned = columns.map(({ name, owner }) => ({
    sql: `select * from ${name} where ${owner === "member" ? "member = 1" : "record in (select id from record where member = 1)"}`,
    args: [],
  }));
  return server.store.rowsOfAll([...owned, sql`select * from member where id = 1`]);
}

const chinese = /^[\p{Script=Han}\p{P}ID]+$/u;

test("the table has every path of the server", () => {
  const { routes } = questions({} as Services);
  const paths = new Set(routes.filter(({ method }) => method !== "ALL").map(({ method, path }) => `${method} ${path}`));
  expect(new Set(cases(her).map(([path]) => path))).toEqual(paths);
});

test.each(cases({} as Ids).map(([path, access], row) => ({ path, access, row })))(
  "$path: for $access",
  async ({ access, row }) => {
    const before = await everythingOfHers();
    const ben = await server.member("13900000002");
    const { data: own } = await ben<string>("/member/archive/save", { ...birth, key: "own" });
    const ask = (as: typeof ben, record: string) => {
      const [, , path, body, method] = cases({ ...her, own, record })[row] as Case;
      return as(path, body, method);
    };

    const byVisitor = [await ask(server.visitor, her.record), await ask(server.visitor, word)];
    if (access !== "everybody") {
      expect(byVisitor[0]).toMatchObject({ code: 403, msg: "请先登录" });
      expect(byVisitor[1]).toMatchObject({ success: false });
    }
    expect(JSON.stringify(byVisitor)).not.toMatch(/檀|秘密|1987/);

    const byId = await ask(ben, her.record);
    if (access === "link" || access === "owner")
      expect(byId).toEqual({ code: 410, success: false, msg: expect.stringMatching(chinese), data: null });
    expect(JSON.stringify(byId)).not.toMatch(/檀|秘密/);

    const byLink = await ask(await server.member("13900000002"), word);
    if (access === "link") expect(byLink).toMatchObject({ success: true });
    if (access === "owner") expect(byLink).toMatchObject({ success: false, msg: expect.stringMatching(chinese) });
    expect(JSON.stringify(byLink)).not.toContain("秘密");

    expect(await everythingOfHers()).toEqual(before);
  },
);
