import pictures from "virtual:pictures";
import { afterEach, expect, test } from "vitest";
import { AppTheme } from "./AppTheme.ts";
import { ImagePathManager } from "./ImagePathManager.ts";

afterEach(() => {
  Object.assign(AppTheme, { mode: "light", isSystemDark: false, colorThemeType: 2 });
});

const background = () => getComputedStyle(document.documentElement).backgroundColor;

test("a change of theme repaints what the style sheets colour", () => {
  expect(background()).toBe("rgb(246, 246, 246)");
  AppTheme.mode = "dark";
  expect(background()).toBe("rgb(17, 17, 17)");
});

test.each([
  { type: 2, mode: "light", folders: [""] },
  { type: 2, mode: "dark", folders: ["dark/", ""] },
  { type: 3, mode: "light", folders: ["theme/tu/", ""] },
  { type: 5, mode: "dark", folders: ["dark/theme/shui/", "dark/", ""] },
] as const)("type $type, $mode: the best variant comes first, and it is served", async ({ type, mode, folders }) => {
  Object.assign(AppTheme, { colorThemeType: type, mode });
  const paths = ImagePathManager.getImagePathCandidates("assets/images/bg.svg");
  expect(paths).toEqual(folders.map((folder) => `assets/${folder}images/bg.svg`));
  expect(pictures).toContain(paths[0]);
  const answer = await fetch(`/${paths[0]}`);
  expect(answer.headers.get("content-type")).toBe("image/svg+xml");
  expect(await answer.text()).toMatch(/^<svg(?!.*var\(--)/s);
});

test.each([1, 2, 3, 5])("the phone's own bar has the colour at the top of the pages in theme %i", async (type) => {
  const bar = document.head.appendChild(document.createElement("meta"));
  bar.name = "theme-color";
  const pen = document.createElement("canvas").getContext("2d") as CanvasRenderingContext2D;
  for (const mode of ["dark", "light"] as const) {
    Object.assign(AppTheme, { colorThemeType: type, mode });
    const picture = new Image();
    picture.src = `/${ImagePathManager.getImagePathCandidates("assets/images/bg.svg")[0]}`;
    await picture.decode();
    pen.drawImage(picture, 0, 0, 390, 250);
    const drawn = pen.getImageData(0, 0, 1, 1).data;
    const said = bar.content.match(/\d+/g) ?? [];
    for (const part of [0, 1, 2]) expect(Math.abs(Number(said[part]) - (drawn[part] ?? 0)), mode).toBeLessThan(4);
  }
  bar.remove();
});

test("only packaged pictures have variants", () => {
  AppTheme.mode = "dark";
  expect(ImagePathManager.getImagePathCandidates("https://a.example/assets/b.png")).toHaveLength(1);
});

test.each(["--sans", "--serif"])("characters stand in the middle of their lines in %s", async (family) => {
  const line = document.body.appendChild(document.createElement("p"));
  line.style.font = `14px / 40px var(${family})`;
  line.append("国");
  // An empty block stands on the baseline.
  const foot = line.appendChild(document.createElement("i"));
  foot.style.display = "inline-block";
  const pen = document.createElement("canvas").getContext("2d") as CanvasRenderingContext2D;
  pen.font = `14px ${getComputedStyle(line).fontFamily}`;
  const { actualBoundingBoxAscent: above, actualBoundingBoxDescent: below } = pen.measureText("国");
  const character = foot.getBoundingClientRect().bottom - (above - below) / 2;
  expect(Math.abs(character - line.getBoundingClientRect().top - 20)).toBeLessThan(0.75);
  line.remove();
});
