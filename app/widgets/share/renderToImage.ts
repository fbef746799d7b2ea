import { domToBlob } from "modern-screenshot";
import { dataUrl } from "#app/platform/dataUrl.ts";

/** How long pictures and fonts may take to arrive, in milliseconds. */
const PATIENCE = 30_000;

/** A view as a PNG picture, with as many pixels for each of its own as the ratio says. */
export async function renderToImage(view: HTMLElement, pixelRatio: number): Promise<Blob> {
  await Promise.all([...view.querySelectorAll("img")].map((picture) => picture.decode()));
  return domToBlob(view, {
    width: view.offsetWidth,
    height: view.offsetHeight,
    scale: pixelRatio,
    timeout: PATIENCE,
    font: { cssText: await loadedFonts(view) },
    includeStyleProperties: usedProperties(view),
    onCloneEachNode: withoutBars,
    features: { restoreScrollPosition: true, copyScrollbar: false },
  });
}

/** Nobody scrolls in a picture, and browsers before Chromium 121 draw their bars into it. */
function withoutBars(copy: Node) {
  if (copy instanceof HTMLElement && /auto|scroll/.test(copy.style.overflowX + copy.style.overflowY))
    copy.style.overflow = "hidden";
}

/** What is set for the view and around it. Copying every property there is would take ten times as long. */
function usedProperties(view: HTMLElement): string[] {
  const inline = [view, ...view.querySelectorAll<HTMLElement | SVGElement>("[style]")].map(({ style }) => style);
  const styles = [...inline, ...[...document.styleSheets].flatMap(({ cssRules }) => stylesFor(view, cssRules))];
  return [...new Set(styles.flatMap((style) => [...style]))].filter((name) => !name.startsWith("--"));
}

function stylesFor(view: HTMLElement, rules: CSSRuleList): CSSStyleDeclaration[] {
  return [...rules].flatMap((rule) => {
    if (rule instanceof CSSStyleRule) {
      const selector = rule.selectorText.replaceAll(/::[\w-]+/g, ":where(*)");
      return view.closest(selector) || view.querySelector(selector) ? [rule.style] : [];
    }
    return "cssRules" in rule ? stylesFor(view, rule.cssRules as CSSRuleList) : [];
  });
}

/** Only those pieces of the view's fonts that the page has loaded: all of them would be many megabytes. */
async function loadedFonts(view: HTMLElement): Promise<string> {
  await document.fonts.ready;
  const families = new Set([view, ...view.querySelectorAll("*")].map((each) => getComputedStyle(each).fontFamily));
  const isUsed = ({ family }: FontFace) => [...families].some((list) => list.includes(family));
  const ranges = new Set(
    [...document.fonts].filter((face) => face.status === "loaded" && isUsed(face)).map((face) => face.unicodeRange),
  );
  const rules = [...document.styleSheets]
    .flatMap((sheet) => [...sheet.cssRules])
    .filter((rule) => rule instanceof CSSFontFaceRule);
  const used = rules.filter((rule) => ranges.has(rule.style.getPropertyValue("unicode-range")));
  // A blank keeps the renderer from looking for fonts by itself.
  return (await Promise.all(used.map(withFont))).join("\n") || " ";
}

/** The rule with the font itself in place of its address, if the device does not have it. */
async function withFont(rule: CSSFontFaceRule): Promise<string> {
  const address = /url\("?([^")]+)"?\)/.exec(rule.style.getPropertyValue("src"))?.[1];
  if (!address) return rule.cssText;
  const font = await (await fetch(new URL(address, rule.parentStyleSheet?.href ?? location.href))).blob();
  return rule.cssText.replace(address, await dataUrl(font));
}
