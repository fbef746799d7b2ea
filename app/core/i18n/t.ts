import { AppTranslations } from "./AppTranslations.ts";

/** A text as the user reads it. `t("第@n个", { n: 3 })` puts values where their names stand behind an "@". */
export function t(text: string, values: Readonly<Record<string, string | number>> = {}): string {
  const shown = AppTranslations.lookUp(text);
  if (!shown.includes("@")) return shown;
  const names = Object.keys(values).sort((a, b) => b.length - a.length);
  return shown.replace(/@(\w+)/g, (placeholder, word: string) => {
    const name = names.find((name) => word.startsWith(name));
    return name === undefined ? placeholder : `${values[name]}${word.slice(name.length)}`;
  });
}

/** Marks a text that stands in a table and passes `t` where it is shown, so that its translation is made too. */
export const text = <Text extends string>(text: Text): Text => text;
