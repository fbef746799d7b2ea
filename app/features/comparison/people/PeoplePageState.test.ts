/*
 * Tests the selection of people from the link that opens it to the start of a composite. Server
 * answers come from a test account, and the pickers are played by closing the navigator's top
 * entry with a result. The tests compare ids, messages told and requests sent, so they also notice
 * when something should not have been sent.
 */
import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { Archive } from "#contract/archive.ts";
import { twins } from "../twins.ts";
import { PeoplePageState } from "./PeoplePageState.ts";

/**
 * Ids of one digit let a whole selection be read as one string, such as "153".
 */
const archive = (id: number) => ({ id: String(id), name: `${id}号`, tianGan: "甲乙丙丁", diZhi: "子丑寅卯" });
/**
 * Seven births, one more than a selection holds, so the limit can be seen.
 */
const births = Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map((id) => [`/member/archive/${id}`, archive(id)]));

async function open(archiveIds = "", question = "", more: Record<string, unknown> = {}) {
  const account = await testAccount({ ...births, "/member/hepan/start": "31", ...more });
  await account.auth.login("S");
  const opened = account.open("/composite", (page) => new PeoplePageState(page, twins.hepan, archiveIds, question));
  // The people of a link are loaded after the state is made, so a test begins when none is
  // awaited.
  await expect.poll(() => opened.state.awaited).toBe(0);
  const { state, page } = opened;
  const ids = () => state.people.map(({ id }) => id).join("");
  /** Somebody is chosen in the list, as the user would. */
  const choose = async (id: string, replaced?: Archive) => {
    // Not awaited yet, because add ends only after both questions below are answered.
    const added = state.add(replaced);
    account.navigator.top?.close("list");
    await expect.poll(() => account.navigator.currentRoute).toContain("/archive/select");
    // Kept before closing, as the route changes with it.
    const asked = account.navigator.currentRoute;
    account.navigator.top?.close(id);
    await added;
    return asked;
  };
  return { ...account, state, page, ids, choose };
}

// The first case drops a blank, a word and a repeated id. The second cuts seven people to six and
// replaces a question that isn't offered with 婚姻. The third has no usable id at all.
test.each([
  ["3, ,x,5,3", "事业", "35", "事业"],
  ["1,2,3,4,5,6,7", "财运", "123456", "婚姻"],
  ["s-word,-1,0,1.5", "", "", "婚姻"],
])(
  "a link with the people %s and the question %s chooses, and starts nothing",
  async (people, wanted, ids, question) => {
    const opened = await open(people, wanted);
    expect([opened.ids(), opened.state.question]).toEqual([ids, question]);
    expect(opened.asked("/member/hepan/start")).toEqual([]);
  },
);

test("whoever cannot be read is left out, and the reason told", async () => {
  const { ids, told } = await open("1,2", "", { "/member/archive/2": refused("档案不存在或已删除", 410) });
  expect([ids(), told()]).toEqual(["1", "档案不存在或已删除"]);
});

test("people are added once each, and replaced in their place", async () => {
  const { state, ids, told, choose } = await open("1,2,3");
  await choose("2");
  expect([ids(), told()]).toEqual(["123", "该档案已添加"]);
  const [, second] = state.people;
  // The second person has index 1, which is the number at the end of hePanReplace1.
  expect(await choose("5", second)).toContain("compositeStorage=hePanReplace1&archiveId=2");
  expect(ids()).toBe("153");
  // Archive 3 is already at the end, so it may not take the first place either, and the selection
  // stays as it was.
  await choose("3", state.people[0]);
  expect([ids(), told()]).toEqual(["153", "该档案已添加"]);
  await choose("7");
  expect([ids(), state.hasRoom]).toEqual(["1537", true]);
});

test("a reload begins with the same people and question", async () => {
  const { state, page, choose } = await open("1,2");
  await choose("5", state.people[0]);
  state.choose("事业");
  expect(page.name).toBe(`/composite?${new URLSearchParams({ archiveIds: "5,2", questionType: "事业" })}`);
});

test("the dictionary's questions keep the choice by its text", async () => {
  const dictionary = ["合伙", "事业"].map((value) => ({ value }));
  const { state } = await open("", "事业", { "/dict/all": { hepan: dictionary } });
  // The dictionary arrives later and puts 事业 second; the choice must survive the change of list.
  await expect.poll(() => state.questions).toEqual(["合伙", "事业"]);
  expect(state.question).toBe("事业");
});

test("a start that fails keeps everything; one that succeeds opens the result and leaves an empty selection", async () => {
  let answer: unknown = refused("网络异常", -1);
  const { state, ids, told, asked, navigator, choose } = await open("2", "", { "/member/hepan/start": () => answer });
  await state.start();
  // One person is too few, and this is found before a request is made.
  expect([told(), asked("/member/hepan/start")]).toEqual(["请至少选择两个档案", []]);
  await choose("1");
  await state.start();
  expect([told(), ids()]).toEqual(["网络异常", "21"]);
  answer = "31";
  // The second call comes while the first is under way and must send nothing. The two requests
  // counted below are the failed one and one of these.
  await Promise.all([state.start(), state.start()]);
  expect(asked("/member/hepan/start")).toEqual(Array(2).fill({ archiveIdList: ["2", "1"], questionType: "婚姻" }));
  expect([ids(), navigator.currentRoute]).toEqual(["", "/composite/info?hepanId=31"]);
});
