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
