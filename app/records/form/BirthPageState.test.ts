import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { BirthPageState } from "./BirthPageState.ts";

const stored = {
  id: "7",
  name: "李白",
  gender: 0,
  calendarType: 1,
  birthTime: "1990-正月-初五 12:00",
  tagId: "3",
  tagName: "诗人",
  zhenTaiYangShi: 0,
  tianGan: "庚戊戊戊",
  diZhi: "午寅申午",
};

test("of a stored birth only what was edited changes", async () => {
  const { auth, open, asked } = await testAccount({
    "/member/archive/7": stored,
    "/member/archive/save": "7",
  });
  await auth.login("S");
  const { state, result } = open("/edit-archive", (page) => new BirthPageState(page, "7"));
  await expect.poll(() => state.state).toBe("ready");
  expect(state.form.displayTime).toBe("1990年正月初五 12:00");
  state.form.updateField({ name: "杜甫" });
  await state.save();
  const { tagName, ...sent } = stored;
  expect(asked("/member/archive/save")).toMatchObject([{ ...sent, name: "杜甫" }]);
  expect(await result).toBe("7");
});

test("a birth that cannot be read is not written over", async () => {
  let answer: unknown = refused("网络异常", 500);
  const { auth, open } = await testAccount({ "/member/archive/7": () => answer });
  await auth.login("S");
  const { state } = open("/edit-archive", (page) => new BirthPageState(page, "7"));
  await expect.poll(() => state.state).toBe("failed");
  answer = stored;
  await state.load();
  expect([state.state, state.form.params.name]).toEqual(["ready", "李白"]);
});

test("a new birth is one, however often it is sent, and the page closes with its id", async () => {
  let answer: unknown = refused("保存超时");
  const { auth, open, asked, told } = await testAccount({ "/member/archive/save": () => answer });
  await auth.login("S");
  const { state, result } = open("/archive/edit", (page) => new BirthPageState(page, ""));
  state.save();
  expect(told()).toBe("请选择出生时间");
  state.form.setData({ ...state.form.params, birthTime: "1990-01-30 12:00" });
  await state.save();
  expect(told()).toBe("保存超时");
  answer = 12;
  await state.save();
  const keys = asked("/member/archive/save").map((body) => (body as { key: string }).key);
  expect([new Set(keys).size, keys.length, await result]).toEqual([1, 2, "12"]);
});

test("whoever logs in only when a birth is saved keeps the own choices of time", async () => {
  const { auth, open, navigator, routes, asked } = await testAccount({
    "/member/config": { id: 7, zhenTaiYangShi: 0, ziweiZhenTaiYangShi: 0 },
    "/member/archive/save": 12,
  });
  const { state, result } = open("/archive/edit", (page) => new BirthPageState(page, ""));
  state.form.updateField({ name: "李白" });
  state.form.setData({ ...state.form.params, birthTime: "1990-01-30 12:00" });
  const saved = state.save();
  await expect.poll(() => routes().at(-1)).toBe("/login");
  await auth.login("S");
  navigator.pop(true);
  await saved;
  expect(asked("/member/archive/save")).toMatchObject([{ name: "李白", zhenTaiYangShi: 0, ziweiZhenTaiYangShi: 0 }]);
  expect(await result).toBe("12");
});

test("whoever leaves with changes is asked first", async () => {
  const { auth, open, navigator, routes } = await testAccount({ "/member/archive/7": stored });
  await auth.login("S");
  const openForm = async () => {
    const { state } = open("/edit-archive", (page) => new BirthPageState(page, "7"));
    await expect.poll(() => state.state).toBe("ready");
    return state.form;
  };
  const form = await openForm();
  form.updateField({ name: "杜甫" });
  form.updateField({ name: "李白" });
  navigator.back();
  expect(routes()).toEqual(["/"]);

  for (const change of [{ gender: 1 }, { qimenZhenTaiYangShi: 0 }]) {
    (await openForm()).updateField(change);
    navigator.back();
    expect(routes()).toEqual(["/", "/edit-archive", undefined]);
    navigator.top?.close(false);
    await expect.poll(routes).toEqual(["/", "/edit-archive"]);
    navigator.back();
    navigator.top?.close(true);
    await expect.poll(routes).toEqual(["/"]);
  }
});

test.each([
  ["new", "", ""],
  ["stored", "7", "李白"],
])("a reload keeps what was typed in the form of a %s birth, until it is saved or given up", async (_, id, name) => {
  const { auth, open } = await testAccount({
    "/member/archive/7": stored,
    "/member/archive/8": { ...stored, id: "8", name: "王维" },
    "/member/archive/save": "7",
  });
  await auth.login("S");
  const openForm = async (id: string) => {
    const opened = open(`/form?${Math.random()}`, (page) => new BirthPageState(page, id));
    await expect.poll(() => opened.state.state).toBe("ready");
    return { ...opened, form: opened.state.form };
  };
  for (const end of ["save", "leave"]) {
    const { form } = await openForm(id);
    expect(form.params.name).toBe(name);
    form.updateField({ name: "杜甫" });
    const reloaded = await openForm(id);
    expect([reloaded.form.params.name, reloaded.form.key]).toEqual(["杜甫", form.key]);
    expect((await openForm("8")).form.params.name).toBe("王维");
    if (end === "save") {
      reloaded.form.setData({ ...form.params, birthTime: "1990-01-30 12:00" });
      await reloaded.state.save();
    } else reloaded.page.close();
  }
  expect((await openForm(id)).form.params.name).toBe(name);
});

test("whoever goes back while a birth is being saved is no longer asked once it is", async () => {
  let finish = (_id: number) => {};
  const answer = new Promise<number>((resolve) => {
    finish = resolve;
  });
  const { auth, open, navigator, routes } = await testAccount({ "/member/archive/save": () => answer });
  await auth.login("S");
  const { state } = open("/archive/edit", (page) => new BirthPageState(page, ""));
  state.form.updateField({ name: "李白" });
  state.form.setData({ ...state.form.params, birthTime: "1990-01-30 12:00" });
  const saved = state.save();
  navigator.back();
  expect(routes()).toEqual(["/", "/archive/edit", undefined]);
  finish(12);
  await saved;
  expect(routes()).toEqual(["/"]);
});
