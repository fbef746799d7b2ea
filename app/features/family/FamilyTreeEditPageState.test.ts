import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { GONE } from "#contract/HttpResult.ts";
import { FamilyTreeEditPageState } from "./FamilyTreeEditPageState.ts";

const stored = { ziBei: "德", name: "王明德", birthday: "1950-01-30 12:00", active: 0, deathTime: "2020-01-30 12:00" };
const save = "/member/family/tree/saveOrUpdate";

test("of the living no time of death is sent, also when one was chosen before", async () => {
  const { open, asked } = await testAccount({ "/member/family/tree/7": stored, [save]: null });
  const { state, result } = open("/family/tree/edit", (page) => new FamilyTreeEditPageState(page, "7"));
  await expect.poll(() => state.person.name).toBe("王明德");
  state.change({ active: 1 });
  expect(state.person.deathTime).toBe(stored.deathTime);
  await state.save();
  expect(asked(save)).toMatchObject([{ id: "7", name: "王明德", gender: 0, active: 1, deathTime: "" }]);
  expect(await result).toBe(true);
});

test("what is missing is asked for in its order, and a refusal keeps what was written", async () => {
  const { open, asked, told, routes } = await testAccount({ [save]: refused("内容过长，无法保存") });
  const { state } = open("/family/tree/edit", (page) => new FamilyTreeEditPageState(page, ""));
  for (const [reason, filled] of [
    ["请填写姓名", { name: "王明德" }],
    ["请填写字辈", { ziBei: "德" }],
    ["请选择出生时间", { birthday: "1950-01-30 12:00" }],
  ] as const) {
    await state.save();
    expect(told()).toBe(reason);
    state.change(filled);
  }
  expect(asked(save)).toEqual([]);
  await state.save();
  expect([told(), state.person.name, routes()]).toEqual(["内容过长，无法保存", "王明德", ["/", "/family/tree/edit"]]);
});

test("somebody whose answer was lost is sent again as the same, and not written over by the next", async () => {
  const { open, asked } = await testAccount({ [save]: refused("网络异常", -1) });
  const { state } = open("/family/tree/edit", (page) => new FamilyTreeEditPageState(page, ""));
  state.change({ name: "王明德", ziBei: "德", birthday: "1950-01-30 12:00" });
  await state.save();
  state.change({ father: "王守仁" });
  await state.save();
  state.change({ name: "王明义" });
  await state.save();
  const [first, again, next] = (asked(save) as { key: string }[]).map(({ key }) => key);
  expect([again === first, next === first]).toEqual([true, false]);
});

test("whom the server does not show cannot be written over", async () => {
  const { open } = await testAccount({ "/member/family/tree/7": refused("服务器暂时不可用，请稍后重试", 500) });
  const { state } = open("/family/tree/edit", (page) => new FamilyTreeEditPageState(page, "7"));
  await expect.poll(() => state.state).toBe("failed");
});

test("somebody whose deletion was answered to nobody is deleted at the next try", async () => {
  const deletion = "/member/family/tree/delete/7";
  const answers: Record<string, unknown> = { "/member/family/tree/7": stored, [deletion]: refused("网络异常", -1) };
  const { open, navigator, told } = await testAccount(answers);
  const { state, result } = open("/family/tree/edit", (page) => new FamilyTreeEditPageState(page, "7"));
  await expect.poll(() => state.state).toBe("ready");
  const tryOnce = async () => {
    const tried = state.delete();
    navigator.pop(true);
    await tried;
  };
  await tryOnce();
  expect(told()).toBe("网络异常");
  answers[deletion] = refused("该成员不存在或已删除", GONE);
  await tryOnce();
  expect(await result).toBe(true);
});

test("a reload keeps what was changed, with what another device has changed meanwhile, until it is saved or given up", async () => {
  const answers: Record<string, unknown> = { "/member/family/tree/7": stored, [save]: null };
  const { open } = await testAccount(answers);
  const openForm = async () => {
    const form = open(`/family/tree/edit?${Math.random()}`, (page) => new FamilyTreeEditPageState(page, "7"));
    await expect.poll(() => form.state.state).toBe("ready");
    return form;
  };
  for (const end of ["save", "leave"]) {
    answers["/member/family/tree/7"] = stored;
    const { state } = await openForm();
    expect(state.person.father).toBe("");
    state.change({ father: "王守仁" });
    answers["/member/family/tree/7"] = { ...stored, mother: "李氏" };
    const reloaded = await openForm();
    expect(reloaded.state.person).toMatchObject({ father: "王守仁", mother: "李氏" });
    if (end === "save") await reloaded.state.save();
    else reloaded.page.close();
  }
  expect((await openForm()).state.person.father).toBe("");
});
