import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppController } from "#app/core/AppController.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { showSelectPickerDialog } from "#app/widgets/dialogs/showSelectPickerDialog.tsx";
import { AppRoutes } from "./AppRoutes.tsx";
import { MyApp } from "./MyApp.tsx";
import { startUp } from "./startUp.ts";

/** Everything that can be read on the open pages, by eyes or ears. */
function texts(): string[] {
  const written = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const all: (string | null)[] = [];
  while (written.nextNode()) all.push(written.currentNode.textContent);
  for (const name of ["aria-label", "placeholder", "title", "alt"])
    for (const element of document.querySelectorAll(`[${name}]`)) all.push(element.getAttribute(name));
  return all.flatMap((text) => text?.trim() || []);
}

test("a sheet that is opened to type in comes in over a page that stands still", async () => {
  setPlatform(fakePlatform());
  await startUp();
  await render(<MyApp onFirstFrame={() => {}} />);
  const scrolled = vi.fn();
  document.addEventListener("scroll", scrolled, { capture: true, once: true });
  void showSelectPickerDialog("", "health");
  await expect.element(page.getByRole("textbox", { name: "健康情况" })).toHaveFocus();
  await Promise.all(document.getAnimations().map(({ finished }) => finished));
  expect(scrolled).not.toHaveBeenCalled();
});

test("every open page follows a change of script", async () => {
  const device = fakePlatform();
  setPlatform(device);
  await device.secrets.setText("sessionId", "s");
  await startUp();
  await AppRoutes.loadAll();
  await render(<MyApp onFirstFrame={() => {}} />);
  const parameters = { archiveId: "1", recordId: "1", word: "w" };
  for (const name of AppRoutes.names) void locator.get(Navigator).push(name, { parameters, argument: {} });
  await expect.poll(() => texts()).toContain("五运六气");
  expect(texts().length).toBeGreaterThan(AppRoutes.names.length);

  await locator.get(AppController).setAppLanguage(2);
  await expect.poll(() => texts().filter((text) => t(text) !== text)).toEqual([]);
  expect(texts()).toContain("五運六氣");
});
