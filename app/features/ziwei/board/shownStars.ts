import {
  type ActiveFlows,
  type BrightnessEnum,
  dayMutagens,
  type FunctionalPalace,
  flowMutagens,
  HEAVENLY_STEMS,
  type Mutagen,
  type StarName,
  type ZiweiChartVM,
} from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import { palaceMutagenMarkers, type ZiweiPalaceMutagenMarkerType } from "./mutagenMarkers.ts";
import { type StarKind, visibleStarsFor } from "./visibleStars.ts";

/** One of the four transformations below a star. */
interface MutagenBadge {
  readonly text: string;
  readonly color: string;
  readonly look: "layer" | "letter" | ZiweiPalaceMutagenMarkerType;
}

/** A star as a palace shows it. */
export interface ShownStar {
  readonly title: string;
  readonly kind: StarKind;
  /** Whether the stem of some part of the life transforms it. */
  readonly isTransformable: boolean;
  readonly brightness: BrightnessEnum | undefined;
  /** What the palace that was tapped makes of it. */
  readonly highlight: Mutagen | undefined;
  /** From top to bottom. Each kind has its own height in all palaces, so that a place may stay empty. */
  readonly badges: readonly (MutagenBadge | undefined)[];
  /** 自化, which 四化 draws as arrows. */
  readonly selfMutagens: readonly Mutagen[];
}

export function shownStars(shown: ShownChart, flows: ActiveFlows, palace: FunctionalPalace): readonly ShownStar[] {
  const { chart, school, selectedPalaceIndex, palaceHighlighted } = shown;
  const stem = palaceHighlighted ? chart.palaces[selectedPalaceIndex]?.heavenlyStem : undefined;
  const markersOf = palaceMutagenMarkers(shown, palace);
  const badgesOf = school === "四化" ? sihuaLetters(shown) : badgesBelow(shown, flows, markersOf);
  return visibleStarsFor(palace, shown).map(({ star, kind }) => ({
    title: star.displayTitle,
    kind,
    isTransformable: isTransformable(chart, star.name),
    brightness: star.brightness,
    highlight: stem && chart.config.mutagens[stem].get(star.name),
    badges: untilLast(badgesOf(star.name, star.mutagen)),
    selfMutagens: markersOf(star.name).flatMap(({ type, mutagen }) => (type === "self" ? [mutagen] : [])),
  }));
}

const isTransformable = ({ config }: ZiweiChartVM, star: StarName) =>
  HEAVENLY_STEMS.some((stem) => config.mutagens[stem].has(star));

type Badges = ShownStar["badges"];
type BadgesOf = (star: StarName, natal: Mutagen | undefined) => Badges;

/** Nothing holds a place below the last badge. */
const untilLast = (badges: Badges): Badges => badges.slice(0, badges.findLastIndex(Boolean) + 1);

/** What the year of the birth transforms, and its day. */
function sihuaLetters({ chart, display }: ShownChart): BadgesOf {
  const ofDay = display.showSihuaRiganSihua ? dayMutagens(chart) : undefined;
  const letter = (mutagen: Mutagen | undefined, color: string): MutagenBadge | undefined =>
    mutagen && { text: ZiweiVisuals.sihuaPanSixiangText(mutagen, display.panSixiang), color, look: "letter" };
  return (star, natal) => [
    letter(natal, "var(--ziweiSihuaMutagenText)"),
    letter(ofDay?.get(star), "var(--ziweiSihuaDayStemMutagenText)"),
  ];
}

/** A row for each layer, and the marks of the palaces. */
function badgesBelow(
  { chart, school, display, selection, mutagenLayers }: ShownChart,
  flows: ActiveFlows,
  markersOf: ReturnType<typeof palaceMutagenMarkers>,
): BadgesOf {
  const isFeixing = school === "飞星";
  const showsNatal = !isFeixing || display.showFeixingMinggongSihua;
  const isAlone = isFeixing || !(flows.decadal || flows.yearly);
  const layers = mutagenLayers.map((layer) => {
    const flow = layer === "natal" ? undefined : flows[layer];
    return { layer, mutagens: flow && flowMutagens(chart, flow, display.liunianSihuaType) };
  });
  // Without a year there is nothing to see in the layers below the second, and the marks stay where they are.
  const markerRow = selection.yearly ? layers.length : Math.min(layers.length, 2);
  return (star, natal) => {
    const rows = layers.map(({ layer, mutagens }): MutagenBadge | undefined => {
      const mutagen = layer !== "natal" ? mutagens?.get(star) : showsNatal ? natal : undefined;
      if (!mutagen) return undefined;
      const hasOwnColor = layer === "natal" && isAlone;
      const color = hasOwnColor ? ZiweiVisuals.colorOfMutagen(mutagen) : ZiweiVisuals.colorOfLayer(layer);
      return { text: mutagen, color, look: "layer" };
    });
    const markers: Badges = markersOf(star).map(({ type, mutagen }) => ({
      text: mutagen,
      color: ZiweiVisuals.colorOfMutagen(mutagen),
      look: type,
    }));
    // 飞星 keeps a row for what 命宫 transforms.
    const isFirstMissing = isFeixing && markers.length > 0 && markers[0]?.look !== "original";
    return [...rows.slice(0, markerRow), ...(isFirstMissing ? [undefined] : []), ...markers, ...rows.slice(markerRow)];
  };
}
