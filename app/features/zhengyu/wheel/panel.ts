/*
 * Composes the lines at the lower left and finds the circle for the selected star. Both go through
 * `glyphOf`, so they agree on whether the selection is on the wheel at present. Facts or limits
 * are first gathered as plain texts, where an empty one means there is nothing to tell, and
 * `linesOf` then drops the empty ones and places the rest.
 */
import { t } from "#app/core/i18n/t.ts";
import { luminaryOf, type Star } from "#engines/zhengyu/index.ts";
import { cornerLine, degreeText } from "./corners.ts";
import type { Mark } from "./Mark.ts";
import { isAlive, isLarge, type ShownWheel } from "./ShownWheel.ts";
import { glyphsOf } from "./stars.ts";
import type { TappedStar } from "./tapOn.ts";

/** The panel takes so much of the side, at the lower left. */
export const PANEL = 0.37;

/** What there is to know of the selected star, otherwise where the life has come to. */
export function panelOf(shown: ShownWheel, selected: TappedStar | undefined): Mark[] {
  const glyph = glyphOf(shown, selected);
  if (glyph) return linesOf(factsOf(shown, glyph.star));
  // Also reached when a star is selected but no longer shown, for instance after those of the
  // later moment were hidden.
  return shown.settings.xianshi.左下信息 ? linesOf(limitsOf(shown)) : [];
}

/** The circle around the selected star. */
export function circleOf(shown: ShownWheel, selected: TappedStar | undefined) {
  const glyph = glyphOf(shown, selected);
  return glyph && { cx: glyph.at.x, cy: glyph.at.y, r: isLarge(shown) ? 34 : 20 };
}

/**
 * The name alone is not enough, as the birth and the later moment can both have a star called so.
 */
const glyphOf = (shown: ShownWheel, selected: TappedStar | undefined) =>
  selected && glyphsOf(shown).find(({ star, ofFlow }) => star.name === selected.star && ofFlow === selected.ofFlow);

/**
 * Counted after the empty texts are gone, so there are no gaps, and from the bottom up: three
 * lines stand at 440, 470 and 500.
 */
const linesOf = (texts: readonly string[]) =>
  texts.filter(Boolean).map((text, i, { length }) => cornerLine("left", 500 - 30 * (length - 1 - i), text));

/**
 * Without names the label goes too, and `linesOf` skips the line.
 */
const named = (label: string, names: readonly string[]) =>
  names.length ? `${label}：${names.map((name) => t(name)).join("")}` : "";

/** The stars of the birth in mansions of a luminary. */
const starsUnder = ({ chart }: ShownWheel, luminary: string) =>
  chart.stars.filter(({ mansion }) => luminaryOf(mansion) === luminary).map(({ name }) => name);

function limitsOf(shown: ShownWheel): string[] {
  const { limit, pillars, smallLimit, monthLimit, touched } = shown.flow;
  const luminary = luminaryOf(limit.mansion);
  const year = `${t("太岁")}：${pillars[0].getName()}`;
  // Past that age the limits mean nothing, but the year can still be told.
  if (!isAlive(shown)) return [year];
  return [
    `${t("大限")}：${t(limit.mansion)}${limit.inMansion.toFixed(2)}`,
    year,
    `${t("小限")}：${smallLimit}`,
    `${t("月限")}：${monthLimit}`,
    named(t("躔") + t(luminary), starsUnder(shown, luminary)),
    named(t("顶星"), touched),
  ];
}

function factsOf(shown: ShownWheel, star: Star): string[] {
  const { name, labels, palace, inPalace, mansion, inMansion } = star;
  // Dignities and companions are those of the birth even when the star of the later moment is
  // selected; position and labels belong to the selected one.
  const natal = shown.chart.stars.find((each) => each.name === name);
  // The first label stands beside the name, except for 日, where it is left out. The next six fill
  // two lines of three, and further ones are not shown.
  const shownLabels = labels.map((label) => t(label));
  return [
    (natal?.dignities ?? []).map((dignity) => t(dignity)).join(" "),
    [t(name), ...(name === "日" ? [] : shownLabels.slice(0, 1))].join(" "),
    `${palace}${degreeText(inPalace)} ${t(mansion)}${degreeText(inMansion)}`,
    named(t("躔度"), starsUnder(shown, name)),
    named(t("同经"), natal?.companions ?? []),
    shownLabels.slice(1, 4).join(" "),
    shownLabels.slice(4, 7).join(" "),
  ];
}
