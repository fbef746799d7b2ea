import { afterAll, expect, test } from "vitest";
import { testServer } from "./testServer.ts";

const server = await testServer();
afterAll(() => server.close());

test("a family tree belongs to the member who writes it", async () => {
  const anna = await server.member("13900009201");
  const save = "/member/family/tree/saveOrUpdate";
  const person = { key: "k", ziBei: "德", name: "王明德", birthday: "1950-01-30 12:00", active: 1, deathTime: "" };
  await anna(save, person);
  await anna(save, person);
  expect((await anna("/member/family/tree/1")).data).toMatchObject({ name: "王明德", gender: 0, mother: "" });
  expect(await anna("/member/family/tree/2")).toMatchObject({ code: 410 });

  expect(await anna(save, { ...person, birthday: "明天" })).toMatchObject({ msg: "时间有误，请重新选择" });
  await anna(save, { ...person, id: "1", name: "王德" });
  expect((await anna("/member/family/tree/1")).data).toMatchObject({ name: "王德" });
  await anna("/member/family/tree/delete/1");
  expect((await anna("/member/family/tree/1")).code).toBe(410);
});
