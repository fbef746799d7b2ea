import { afterEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { followHistory } from "./followHistory.ts";
import { Navigator } from "./Navigator.ts";
import { NavigatorView } from "./NavigatorView.tsx";
import { useBackHandler, usePage } from "./usePage.ts";

let stop = () => {};
afterEach(() => stop());

test("a link from outside leaves the address once it is read, so that no reload reads it again", async () => {
  history.replaceState(null, "", "/?host=sharetip&archiveId=7");
  const navigator = new Navigator(() => ({ view: null }));
  stop = followHistory(navigator);
  expect([names(navigator), location.pathname + location.search]).toEqual(["/", "/"]);
});

let kept = 0;
function View({ path }: { path: string }) {
  const { onBack, ...open } = usePage();
  useBackHandler(path === "/keep" ? keep : undefined);
  return <p>{`${path} ${Object.values(open.parameters)}`}</p>;
}
const keep = () => kept++;

const names = (navigator: Navigator) => navigator.stack.map((open) => open.name ?? "dialog").join(" ");

test("the browser's history and the open pages go together", async () => {
  history.replaceState(null, "", "/a?id=1");
  const navigator = new Navigator((path) => (path.length > 6 ? undefined : { view: <View path={path} /> }));
  stop = followHistory(navigator);
  await render(<NavigatorView navigator={navigator} />);
  expect(names(navigator)).toBe("/ /a?id=1");
  await expect.element(page.getByText("/a 1")).toBeVisible();

  void navigator.show("提示");
  void navigator.push("/b");
  await expect.poll(() => location.pathname).toBe("/b");
  history.back();
  await expect.poll(() => names(navigator)).toBe("/ /a?id=1 dialog");
  history.back();
  await expect.poll(() => names(navigator)).toBe("/ /a?id=1");
  expect(location.pathname + location.search).toBe("/a?id=1");

  // Closing one page and opening the next in one breath.
  void navigator.push("/b").then(() => navigator.push("/c"));
  await expect.poll(() => location.pathname).toBe("/b");
  navigator.pop();
  await expect.poll(() => location.pathname).toBe("/c");
  history.back();
  await expect.poll(() => location.pathname).toBe("/a");
  history.forward();
  await expect.poll(() => names(navigator)).toBe("/ /a?id=1 /c");

  // A page that answers back itself stays, and its entry with it.
  void navigator.push("/keep");
  await expect.poll(() => location.pathname).toBe("/keep");
  history.back();
  await expect.poll(() => kept).toBe(1);
  await expect.poll(() => location.pathname).toBe("/keep");
  expect(names(navigator)).toBe("/ /a?id=1 /c /keep");

  // All that a page remembers, a reload finds in its address.
  navigator.top?.remember({ place: "乙" });
  navigator.top?.remember({ day: "1" });
  expect(Object.fromEntries(new URLSearchParams(location.search))).toEqual({ place: "乙", day: "1" });
  expect(history.state.pages.at(-1)).toBe(location.pathname + location.search);
});
