/** Stands for a person's name until the page is in its reader's script: names stay as they were written. */
export const NAME = "\uE000";

const escapes: Readonly<Record<string, string>> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};

export const withName = (html: string, name: string): string =>
  html.replaceAll(NAME, () => name.replace(/[&<>"']/g, (character) => escapes[character] ?? ""));
