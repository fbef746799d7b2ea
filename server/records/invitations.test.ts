import { afterAll, expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { INVITED } from "#contract/groups.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const anna = await server.member("13900009101");

const birth = (name: string) => ({ ...ArchiveParams.blank, name, key: name, birthTime: "1990-01-30 12:00" });

async function invitation() {
  const { data } = await anna<{ qrcode: string; name: string }>("/archive/invitation/add");
  return `/archive/invitation/${new URL(data.qrcode).searchParams.get("word")}`;
}
const invited = async () => {
  const { data } = await anna<{ id: string; archiveNum: number }[]>("/member/tag");
  return data.find(({ id }) => id === INVITED.id)?.archiveNum;
};

test("whoever has the link adds births to the member's group 邀请, and nothing else", async () => {
  const { data: own } = await anna<string>("/member/archive/save", { ...birth("安娜"), tagId: "0", zhenTaiYangShi: 0 });
  const link = await invitation();
  expect((await server.visitor(link)).data).toEqual({ name: expect.stringMatching(/^用户/) });

  const sent = { ...birth("王小明"), id: own, tagId: "0", zhenTaiYangShi: 1 };
  expect(await server.visitor(link, sent)).toMatchObject({ success: true, data: null });
  await server.visitor(link, sent);
  expect(await invited()).toBe(1);
  expect((await anna(`/member/archive/${own}`)).data).toMatchObject({ name: "安娜", tagId: "0" });
  expect((await anna(`/member/archive/${Number(own) + 1}`)).data).toMatchObject({
    name: "王小明",
    tagName: "邀请",
    zhenTaiYangShi: 0,
  });
});

test("an invitation is good for an hour and fifty births, however fast they come", async () => {
  const [first, second] = [await invitation(), await invitation()];
  const before = (await invited()) ?? 0;
  expect(await server.visitor(first, { ...birth("坏"), birthTime: "1990-02-30 12:00" })).toMatchObject({ code: 400 });
  const answers = await Promise.all(Array.from({ length: 55 }, (_, i) => server.visitor(first, birth(`第${i}人`))));
  expect(answers.filter(({ success }) => success)).toHaveLength(50);
  expect(await invited()).toBe(before + 50);
  expect(await server.visitor(first, birth("第0人"))).toMatchObject({ success: true });

  server.clock.now += 3600_000;
  expect(await server.visitor(second, birth("晚"))).toMatchObject({ code: 410 });
  expect(await server.visitor(second)).toMatchObject({ code: 410 });
});

test("whoever has a hundred open invitations gets no further one before they end, and others do", async () => {
  const ben = await server.member("13900009102");
  const add = () => ben<{ qrcode: string } | null>("/archive/invitation/add");
  const made = await Promise.all(Array.from({ length: 105 }, add));
  const open = made.flatMap(({ data }) => (data ? [new URL(data.qrcode).searchParams.get("word")] : []));
  expect(open).toHaveLength(100);
  expect(await add()).toMatchObject({ code: 429, success: false, msg: expect.stringContaining("仍然有效") });
  expect(await server.visitor(`/archive/invitation/${open[0]}`, birth("早"))).toMatchObject({ success: true });
  await invitation();

  server.clock.now += 3600_000;
  expect(await add()).toMatchObject({ success: true });
});

test("a link to this very machine says that others cannot open it", async () => {
  const msg = async (origin: string) => (await anna(`${origin}/archive/invitation/add`)).msg;
  expect([await msg("http://127.0.0.1:8080"), await msg("http://192.168.1.5:8080")]).toEqual([
    expect.stringContaining("其他设备"),
    "",
  ]);
});
