import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppRadio, type RadioOption } from "./AppRadio.tsx";
import { CustomSwitch } from "./CustomSwitch.tsx";

const options = ["甲", "乙", "丙"].map((label) => ({ value: label, label }));
const option = (name: string) => page.getByRole("button", { name });
const chosen = () => document.querySelector("[aria-pressed=true]")?.textContent;
const tap = (name: string) => (option(name).element() as HTMLElement).click();

test("an option is as high as its row", async () => {
  await render(<AppRadio value="甲" options={options} onChanged={() => {}} height={36} />);
  const option = page.getByRole("button", { name: "甲" }).element();
  expect(option.getBoundingClientRect().height).toBe(32);
});

test("of two quick taps only the latest is told, and stays when the owner says nothing", async () => {
  const told = vi.fn();
  await render(<AppRadio value="甲" options={options} onChanged={(option) => void told(option.value)} />);
  tap("乙");
  tap("丙");
  await expect.poll(() => told.mock.calls).toEqual([["丙"]]);
  expect(chosen()).toBe("丙");
});

test("a refused choice gives way to the owner's value, unless a newer one was made", async () => {
  const answers: Record<string, (accepted: boolean) => void> = {};
  const ask = ({ value }: RadioOption) =>
    new Promise<boolean>((resolve) => {
      answers[value] = resolve;
    });
  await render(<AppRadio value="甲" options={options} onChanged={ask} />);
  tap("乙");
  await expect.poll(() => answers.乙).toBeDefined();
  tap("丙");
  await expect.poll(() => answers.丙).toBeDefined();
  answers.乙?.(false);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(chosen()).toBe("丙");
  answers.丙?.(false);
  await expect.poll(chosen).toBe("甲");
});

function FailingOwner() {
  const [on, setOn] = useState(false);
  return (
    <>
      <CustomSwitch value={on} label="提醒" onChanged={() => Promise.reject(new Error("offline"))} />
      <button type="button" onClick={() => setOn(true)}>
        打开
      </button>
    </>
  );
}

test("a switch falls back when its owner fails, and follows its owner", async () => {
  await render(<FailingOwner />);
  const state = () => page.getByRole("switch").element().getAttribute("aria-checked");
  await page.getByRole("switch").click();
  await expect.poll(state).toBe("false");
  await option("打开").click();
  expect(state()).toBe("true");
});
