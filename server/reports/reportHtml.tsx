/*
 * Renders a report to markup and then rewrites the finished string, with the person's name put in
 * last so that neither the form of address nor the script can change it.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { yearAt } from "../readings/moments.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { addressed } from "./audience.ts";
import type { ReportKind } from "./kinds.ts";
import type { Reader } from "./Reader.ts";
import { NAME, ReportPage } from "./ReportPage.tsx";

/** A report as a page, in the script of whoever reads it. */
export function reportHtml(kind: ReportKind, reader: Reader, script: Script, isInApp: boolean): string {
  const { person, now } = reader;
  const page = renderToStaticMarkup(<ReportPage kind={kind} reader={reader} isInApp={isInApp} />);
  const told = inScript(script, addressed(page, person, yearAt(now)));
  const html = script === "hant" ? told.replace("zh-Hans", "zh-Hant") : told;
  // Rendering escapes the name for the markup. It goes in through a function because `replaceAll`
  // would read signs such as `$&` in a plain string as patterns.
  const name = renderToStaticMarkup(person.record.name);
  return `<!doctype html>${html.replaceAll(NAME, () => name)}`;
}
