import { expect, test } from "vitest";
import { sanitiseHtml } from "./sanitiseHtml.ts";

const hostile = [
  `<script>hit("script")</script>`,
  `<img src="x" onerror="hit('error')">`,
  `<p onclick="hit('click')" style="position:fixed" class="a" id="root">文</p>`,
  `<a href="javascript:hit('link')">甲</a><a href="http://a.example">乙</a>`,
  `<svg onload="hit('svg')"><a xlink:href="javascript:hit('svg link')">丙</a></svg>`,
  `<iframe srcdoc="<script>parent.hit('frame')</script>"></iframe>`,
  `<form action="https://a.example"><input name="x"><button>丁</button></form>`,
  `<math><mtext><table><mglyph><style><img src=x onerror=hit('mutation')>`,
];

const safe =
  `<h3>题</h3><ul><li><strong>戊</strong></li></ul>` +
  `<a href="https://b.example" target="_blank" rel="noopener noreferrer">己</a>`;

test("HTML from outside runs nothing and keeps only text, its structure and safe links", async () => {
  const hits: string[] = [];
  Object.assign(window, { hit: (from: string) => hits.push(from) });
  const view = document.createElement("div");
  document.body.append(view);
  view.append(sanitiseHtml(safe + hostile.join("")));
  for (const element of view.querySelectorAll<HTMLElement>("*")) if (!element.matches("[href]")) element.click();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(hits).toEqual([]);
  expect(view.innerHTML).toBe(`${safe}<p>文</p><a>甲</a><a>乙</a>丁`);
});
