/*
 * Renders one answer through Markdown in a browser page and checks what reaches the DOM: which
 * markup survives, which links remain, and how table cells and line breaks come out.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { Markdown } from "./Markdown.tsx";

test("an answer is text with tables and links to other sites, and nothing that runs or loads", async () => {
  const answer = [
    "**先稳住。** 一行\n两行 <b onclick='x()'>粗</b> ![图](https://example.org/a.png)",
    "[好](https://example.org) [坏](javascript:alert(1)) [内](/setting)",
    "| 年 | 月 | 说明 |\n| - | - | - |\n| 2027 |  | 空格留着 |",
  ].join("\n\n");
  await openInTest(<Markdown text={answer} />);
  await expect.element(page.getByRole("strong")).toHaveTextContent("先稳住。");
  expect(document.querySelectorAll("b, img")).toHaveLength(0);
  // Three links go in and one anchor comes out: urlTransform empties the javascript: address and
  // the relative one, and a link without an address is rendered as its bare children.
  expect([...document.querySelectorAll("a")].map(({ href }) => href)).toEqual(["https://example.org/"]);
  expect([...document.querySelectorAll("td")].map(({ textContent }) => textContent)).toEqual(["2027", "", "空格留着"]);
  expect(getComputedStyle(document.querySelector("p") as Element).whiteSpace).toContain("pre-line");
});
