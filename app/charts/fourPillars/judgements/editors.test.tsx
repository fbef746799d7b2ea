import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { showXijiEditPopup } from "./showXijiEditPopup.tsx";
import { XiJiTiles } from "./XiJiTiles.tsx";

const rolesOf = (elements: string) =>
  Array.from(elements, (wuXing, place) => {
    const title = ["喜神", "用神", "闲神", "仇神", "忌神"][place] ?? "";
    return { title, wuXing, desc: "", shiShen: undefined };
  });

test.each([
  ["金水木火土", 67, 2],
  ["金水木", 92, 33.5],
])("the tiles of %s are %f wide and %f apart", async (elements, width, gap) => {
  const { container } = await render(
    <div style={{ width: 343 }}>
      <XiJiTiles items={rolesOf(elements)} />
    </div>,
  );
  const [first, second] = [...container.querySelectorAll("b")].map((title) =>
    title.parentElement?.getBoundingClientRect(),
  );
  expect(first?.width).toBeCloseTo(width, 0);
  expect((second?.left ?? 0) - (first?.right ?? 0)).toBeCloseTo(gap, 0);
});

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("each element plays one role, the rules come back with the wish to save them, and a refusal leaves them chosen", async () => {
  const navigator = await openInTest();
  const saved: unknown[] = [];
  const save = async (...chosen: unknown[]) => saved.push(chosen) > 1;
  const roles = { xiJiList: rolesOf("木火土金水"), defaultXiJiList: rolesOf("金水木火土"), canSave: true };
  void showXijiEditPopup({ ...roles, save });
  await button("喜神 木").click();
  await page.getByRole("dialog", { name: "喜神" }).getByRole("button", { name: "火" }).click();
  await button("确定").click();
  await expect.element(page.getByText("请修改重复项后操作确认")).toBeVisible();
  expect(saved).toEqual([]);
  await button("恢复选项至默认").click();
  await button("确定").click();
  await expect.element(button("喜神 金")).toBeVisible();
  await button("确定").click();
  await expect.poll(() => navigator.stack).toHaveLength(1);
  expect(saved).toEqual(Array(2).fill([roles.defaultXiJiList, true]));
});
