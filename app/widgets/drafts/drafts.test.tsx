import { afterEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { Draft } from "#app/core/Draft.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { platform, setPlatform } from "#app/platform/platform.ts";
import { PageScaffold } from "../frame/PageScaffold.tsx";
import { openInTest } from "../openInTest.tsx";
import { TextBox } from "../TextBox.tsx";
import { DraftBox } from "./DraftBox.tsx";

const device = platform;
afterEach(() => setPlatform(device));

test("whoever leaves a page is asked only when something written there cannot be saved", async () => {
  let isOffline = true;
  const sent: string[] = [];
  const save = async (text: string) => {
    if (isOffline) return { success: false, msg: "" };
    sent.push(text);
    return { success: true, msg: "" };
  };
  const [first, second] = [new Draft("", save), new Draft("", save)];
  const navigator = await openInTest();
  const open = () =>
    navigator.pushView(
      "/notes",
      <>
        <DraftBox draft={first} label="总评" hint="" />
        <DraftBox draft={second} label="详述" hint="" />
      </>,
    );
  void open();
  const last = (name: string) => page.getByRole("button", { name, exact: true }).last();

  await page.getByLabelText("总评").fill("互补");
  await page.getByLabelText("详述").fill("水火既济");
  navigator.back();
  navigator.back();
  await last("取消").click();
  expect(navigator.currentRoute).toBe("/notes");
  await expect.element(page.getByRole("alert").first()).toHaveTextContent("尚未保存");

  isOffline = false;
  navigator.back();
  await expect.poll(() => navigator.currentRoute).toBe("/");
  expect(sent.toSorted()).toEqual(["互补", "水火既济"]);

  isOffline = true;
  void open();
  await page.getByLabelText("详述").last().fill("丢失");
  navigator.back();
  await last("离开").click();
  await expect.poll(() => navigator.currentRoute).toBe("/");

  void open();
  await page.getByLabelText("详述").last().fill("迟到");
  navigator.back();
  await expect.element(last("离开")).toBeVisible();
  isOffline = false;
  await second.save();
  await expect.poll(() => navigator.stack.length).toBe(1);
});

const draft = new Draft("", async () => ({ success: true, msg: "" }));
test.each([
  ["a text that saves itself", <DraftBox key="" draft={draft} label="详述" hint="" />],
  ["a text of a sheet", <TextBox key="" value="" onChanged={() => {}} limit={9} height={120} label="详述" hint="" />],
])("%s stays above the keyboard while it is written", async (_, box) => {
  const none = { top: 0, right: 0, bottom: 0, left: 0, keyboard: 0 };
  const listeners = new Set<(insets: typeof none) => void>();
  const onChange = (listener: (insets: typeof none) => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  setPlatform(fakePlatform({ insets: { now: () => none, onChange } }));
  await openInTest(
    <PageScaffold avoidKeyboard>
      <div style={{ height: innerHeight - 200 }} />
      {box}
    </PageScaffold>,
  );
  const field = page.getByLabelText("详述");
  await field.click();
  for (const tell of listeners) tell({ ...none, keyboard: 300 });
  await expect.poll(() => field.element().getBoundingClientRect().bottom).toBeLessThan(innerHeight - 300);
});
