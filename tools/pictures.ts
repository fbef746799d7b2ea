import { readdirSync, readFileSync } from "node:fs";
import type { Plugin } from "vite";
import { AppColorTheme } from "#app/core/theme/AppColorTheme.ts";
import { AppThemeData } from "#app/core/theme/AppThemeData.ts";

const NAME = "virtual:pictures";

interface Look {
  /** Where the app looks for the copies that are drawn for it (see ImagePathManager). */
  folder: string;
  dark: boolean;
  colorThemeType: number;
}

const looks: readonly Look[] = [
  { folder: "", dark: false, colorThemeType: 2 },
  { folder: "dark/", dark: true, colorThemeType: 2 },
  { folder: "theme/mu/", dark: false, colorThemeType: 1 },
  { folder: "theme/tu/", dark: false, colorThemeType: 3 },
  { folder: "theme/shui/", dark: false, colorThemeType: 5 },
  { folder: "dark/theme/mu/", dark: true, colorThemeType: 1 },
  { folder: "dark/theme/tu/", dark: true, colorThemeType: 3 },
  { folder: "dark/theme/shui/", dark: true, colorThemeType: 5 },
];

/**
 * Serves the folder assets/ and tells the app what is in it. A drawing names its colours as the style sheets do,
 * `fill="var(--primary)"`, and stands there once; each look whose colours change it gets a copy of its own.
 */
export function pictures(): Plugin {
  return {
    name: "pictures",
    resolveId: (id) => (id === NAME ? `\0${NAME}` : undefined),
    load: (id) => (id === `\0${NAME}` ? `export default ${JSON.stringify(pictureNames())}` : undefined),
    configureServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        const path = request.url?.match(/^\/(assets\/[^?]+\.svg)/)?.[1];
        const picture = path && paint().get(path);
        if (!picture) return next();
        response.setHeader("Content-Type", "image/svg+xml").end(picture);
      });
    },
    generateBundle() {
      for (const [fileName, source] of paint()) this.emitFile({ type: "asset", fileName, source });
      for (const name of files().filter((name) => !/\.(svg|md)$/.test(name))) {
        this.emitFile({ type: "asset", fileName: `assets/${name}`, source: readFileSync(`assets/${name}`) });
      }
    },
  };
}

const files = () =>
  readdirSync("assets", { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => `${entry.parentPath}/${entry.name}`.slice("assets/".length));

const pictureNames = () => {
  const photographs = files().filter((name) => /\.(png|jpg|webp|gif)$/.test(name));
  return [...paint().keys(), ...photographs.map((name) => `assets/${name}`)].sort();
};

/** All drawings by their paths. One under assets/dark/ replaces the one of the same name in dark mode. */
export function paint(): Map<string, string> {
  const drawings = new Map(
    files()
      .filter((name) => name.endsWith(".svg"))
      .map((name) => [name, readFileSync(`assets/${name}`, "utf8")]),
  );
  const painted = new Map<string, string>();
  for (const { folder, dark, colorThemeType } of looks) {
    const colors = colorsOf(dark, colorThemeType);
    for (const [name, drawing] of drawings) {
      if (name.startsWith("dark/")) continue;
      const picture = withColors((dark && drawings.get(`dark/${name}`)) || drawing, colors);
      const instead = (dark && painted.get(`assets/dark/${name}`)) || painted.get(`assets/${name}`);
      if (picture !== instead) painted.set(`assets/${folder}${name}`, picture);
    }
  }
  return painted;
}

function colorsOf(dark: boolean, colorThemeType: number): ReadonlyMap<string, unknown> {
  const palette = AppColorTheme.palette(colorThemeType);
  return new Map<string, unknown>([
    ...palette.map((color, index) => [`palette${index + 1}`, color] as const),
    ...Object.entries(dark ? AppThemeData.dark(palette) : AppThemeData.light(palette)),
  ]);
}

const withColors = (drawing: string, colors: ReadonlyMap<string, unknown>) =>
  drawing
    .replace(/var\(--(\w+)\)/g, (variable, name: string) => {
      const color = colors.get(name);
      if (typeof color !== "string") throw new Error(`A picture asks for ${variable}, which is no colour`);
      return color;
    })
    .replace(/<!--.*?-->|(?<=>)\s+(?=<)/gs, "")
    .trim();
