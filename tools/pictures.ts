import { existsSync, readdirSync, readFileSync } from "node:fs";
import type { Plugin } from "vite";
import { AppColorTheme } from "#app/core/theme/AppColorTheme.ts";
import { AppThemeData } from "#app/core/theme/AppThemeData.ts";

const NAME = "virtual:pictures";

/** Where the app looks for a picture's variants (see ImagePathManager), each after the one it falls back to. */
const looks = [
  { folder: "", fallback: undefined, dark: false, type: 2 },
  { folder: "dark/", fallback: "", dark: true, type: 2 },
  { folder: "theme/mu/", fallback: "", dark: false, type: 1 },
  { folder: "theme/tu/", fallback: "", dark: false, type: 3 },
  { folder: "theme/shui/", fallback: "", dark: false, type: 5 },
  { folder: "dark/theme/mu/", fallback: "dark/", dark: true, type: 1 },
  { folder: "dark/theme/tu/", fallback: "dark/", dark: true, type: 3 },
  { folder: "dark/theme/shui/", fallback: "dark/", dark: true, type: 5 },
] as const;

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
  existsSync("assets")
    ? readdirSync("assets", { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map((entry) => `${entry.parentPath}/${entry.name}`.slice("assets/".length))
    : [];

const pictureNames = () => {
  const photographs = files().filter((name) => /\.(png|jpg|webp|gif)$/.test(name));
  return [...paint().keys(), ...photographs.map((name) => `assets/${name}`)].sort();
};

/** All drawings by their paths. A drawing under assets/dark/ replaces the one beside it in dark mode. */
export function paint(): Map<string, string> {
  const painted = new Map<string, string>();
  const drawings = files().filter((name) => name.endsWith(".svg"));
  for (const name of drawings.filter((name) => !name.startsWith("dark/"))) {
    for (const { folder, fallback, dark, type } of looks) {
      const drawing = dark && drawings.includes(`dark/${name}`) ? `dark/${name}` : name;
      const picture = withColors(readFileSync(`assets/${drawing}`, "utf8"), dark, type);
      const instead =
        fallback === undefined
          ? undefined
          : (painted.get(`assets/${fallback}${name}`) ?? painted.get(`assets/${name}`));
      if (picture !== instead) painted.set(`assets/${folder}${name}`, picture);
    }
  }
  return painted;
}

function withColors(drawing: string, dark: boolean, type: number): string {
  const palette = AppColorTheme.palette(type);
  const colors: Readonly<Record<string, unknown>> = dark ? AppThemeData.dark(palette) : AppThemeData.light(palette);
  return drawing
    .replace(/var\(--(?:palette(\d)|(\w+))\)/g, (variable, number?: string, key = "") => {
      const color = number ? palette[Number(number) - 1] : colors[key];
      if (typeof color !== "string") throw new Error(`A picture asks for ${variable}, which is no colour`);
      return color;
    })
    .replace(/<!--.*?-->|(?<=>)\s+(?=<)/gs, "")
    .trim();
}
