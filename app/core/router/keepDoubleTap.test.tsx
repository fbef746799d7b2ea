import { useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Navigator } from "./Navigator.ts";
import { NavigatorView } from "./NavigatorView.tsx";

test("two quick taps open one page, and nothing on it, but leave two", async () => {
  const fill = { position: "fixed", inset: 0 } as const;
  let tap: () => void = () => void navigator.push(`/${navigator.stack.length}`);
  const navigator = new Navigator(() => ({
    view: <button type="button" style={fill} onClick={() => tap()} />,
    transition: "fade",
  }));
  void navigator.push("/");
  await render(<NavigatorView navigator={navigator} />);
  const middle = page.elementLocator(document.body);
  await middle.dblClick();
  expect(navigator.stack.map(({ name }) => name)).toEqual(["/", "/1"]);
  await middle.click();
  tap = () => navigator.pop();
  await middle.dblClick();
  expect(navigator.stack.map(({ name }) => name)).toEqual(["/"]);
});

test("two quick taps on a button that closes its page do not press the one below", async () => {
  const fill = { position: "fixed", inset: 0 } as const;
  const taps: string[] = [];
  const navigator = new Navigator((route) => {
    const label = route === "/" ? "拍照" : "保存";
    const tap = () => {
      taps.push(label);
      navigator.pop();
    };
    const view = (
      <button type="button" style={fill} onClick={tap}>
        {label}
      </button>
    );
    return { view, transition: "fade" };
  });
  void navigator.push("/");
  void navigator.push("/form");
  await render(<NavigatorView navigator={navigator} />);
  await page.elementLocator(document.body).dblClick();
  expect(taps).toEqual(["保存"]);
});

function List() {
  const [names, setNames] = useState(["王", "李", "陈"]);
  return names.map((name) => (
    <button key={name} type="button" onClick={() => setNames(names.filter((other) => other !== name))}>
      移除{name}
    </button>
  ));
}

function Stepper() {
  const [hours, setHours] = useState(0);
  return (
    <p key={hours}>
      {hours}小时
      <button type="button" onClick={() => setHours(hours + 1)}>
        增加
      </button>
    </p>
  );
}

function Pad() {
  const [typed, type] = useState("");
  const sign = typed ? "子" : "甲";
  return (
    <p data-pad>
      <button key={sign} type="button" onClick={() => type(typed + sign)}>
        {sign}
      </button>
      年柱{typed}
    </p>
  );
}

test("two quick taps take one of a list away, not the next one too, but count twice on a stepper and on a pad", async () => {
  const view = (
    <>
      <List />
      <Stepper />
      <Pad />
    </>
  );
  const navigator = new Navigator(() => ({ view, transition: "fade" }));
  void navigator.push("/");
  await render(<NavigatorView navigator={navigator} />);
  await page.getByRole("button", { name: "移除王" }).dblClick();
  await expect.element(page.getByText("移除李")).toBeVisible();
  await page.getByRole("button", { name: "增加" }).dblClick();
  await expect.element(page.getByText("2小时")).toBeVisible();
  await page.getByRole("button", { name: "甲" }).dblClick();
  await expect.element(page.getByText("年柱甲子")).toBeVisible();
});
