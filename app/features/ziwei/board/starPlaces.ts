import type { ZiweiSchool } from "../ShownChart.ts";
import type { CellSize } from "./boardGeometry.ts";
import type { StarKind } from "./visibleStars.ts";

/** Where the name of a star begins inside its palace, and how large it is. */
export interface StarPlace {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly fontSize: number;
  /** Crowded stars leave theirs to the enlarged palace. */
  readonly hasBrightness: boolean;
}

interface PlacedStar {
  readonly kind: StarKind;
  /** Whether some stem transforms it: then the room below it is kept free. */
  readonly isTransformable: boolean;
}

/** What a palace keeps free at each side. */
export const INSET = 3;
/** 三合 gives every star this width; the greater ones never have less. */
const WIDTH = 10;
const GAPS = [1.4, 1, 0] as const;
const COMPACT_WIDTHS = [14, 12, WIDTH] as const;
/** A name has two characters, one below the other. */
const nameHeight = (size: number) => 2 * (size + 1);

/** Up to six transformations stand below a star. */
const TRANSFORMATIONS = 60;
/** In 四化 the frame of a palace with the year above it, and what the highest ones keep free for arrows above the stars. */
export const SIHUA_FOOTER = 53;
export const ARROW_ROOM = 14;
/** What the lower part of a palace takes, with the stars of the times above it. */
const LOWER_PART: Record<ZiweiSchool, number> = { 三合: 70, 飞星: 50, 四化: SIHUA_FOOTER + ARROW_ROOM };

/** How the many others may look, from the best. */
const LOOKS = [
  { size: 10, height: 32, hasBrightness: true },
  { size: 8, height: 26, hasBrightness: true },
  { size: 10, height: 22, hasBrightness: false },
  { size: 8, height: 16, hasBrightness: false },
] as const;
/** Between two rows of them, and before them where there is room for it. */
const ROW_GAP = 2;

/** A place for each star of a palace, or for as many as there are places. */
export function starPlaces(
  stars: readonly PlacedStar[],
  school: ZiweiSchool,
  { width, height }: CellSize,
): readonly StarPlace[] {
  const isCompact = school !== "三合";
  const room = { width: width - 2 * INSET, height: height - 2 * INSET - LOWER_PART[school] };
  const look = { top: 0, hasBrightness: !isCompact };
  const inOneRow = (count: number, size: number, gap: number) =>
    Array.from({ length: count }, (_, place) => ({ ...look, left: place * (size + gap), width: size, fontSize: size }));

  const gap = GAPS.find((gap) => widthOf(stars.length, WIDTH, gap) <= room.width);
  if (!isCompact && gap !== undefined) return inOneRow(stars.length, WIDTH, gap);

  // Those that find no place in the first row go on with the many others.
  const greater = stars.filter(({ kind }) => kind !== "misc").slice(0, Math.floor(room.width / WIDTH));
  const others = stars.length - greater.length;
  const column = isCompact ? compactColumn(greater.length, room.width) : { size: WIDTH, gap: 0 };
  const first = inOneRow(greater.length, column.size, column.gap);
  const endOf = (count: number) => (count ? widthOf(count, column.size, column.gap) + column.gap : 0);
  const below = nameHeight(column.size) + (isCompact ? 2 : 11);
  const bands = [
    { top: 0, left: endOf(greater.length) },
    { top: below, left: endOf(greater.findLastIndex(({ isTransformable }) => isTransformable) + 1) },
    { top: below + TRANSFORMATIONS, left: 0 },
  ];
  const looks = LOOKS.filter(({ hasBrightness }) => !isCompact || !hasBrightness);
  const best = looks.find((look) => placesBeside(bands, look, room).length >= others) ?? LOOKS[3];
  const wanted = Math.min(others, placesBeside(bands, best, room).length);
  // Rows of one length are read more easily than a full one and a rest.
  let longest = 1;
  while (placesBeside(bands, best, room, longest).length < wanted) longest++;
  return [...first, ...placesBeside(bands, best, room, longest).slice(0, wanted)];
}

/** From `top` down a row may begin at `left`. */
interface Band {
  readonly top: number;
  readonly left: number;
}

/** All places that the greater stars and their transformations leave, row by row, in rows that are no longer than this. */
function placesBeside(
  bands: readonly Band[],
  look: (typeof LOOKS)[number],
  room: CellSize,
  longest = Number.POSITIVE_INFINITY,
): readonly StarPlace[] {
  const { size, height, hasBrightness } = look;
  const places: StarPlace[] = [];
  let top = 0;
  while (top + height <= room.height) {
    const band = bands.findLast((band) => band.top <= top) as Band;
    const columns = Math.min(Math.max(Math.floor((room.width - band.left) / size), 0), longest);
    const left = band.left + Math.min(ROW_GAP, room.width - band.left - columns * size);
    for (let column = 0; column < columns; column++)
      places.push({ left: left + column * size, top, width: size, fontSize: size, hasBrightness });
    top = columns ? top + height + ROW_GAP : (bands.find((band) => band.top > top)?.top ?? room.height);
  }
  return places;
}

const widthOf = (count: number, size: number, gap: number) => count * size + (count - 1) * gap;

/** The widest columns for so many stars. */
function compactColumn(count: number, room: number) {
  const all = COMPACT_WIDTHS.flatMap((size) => GAPS.map((gap) => ({ size, gap })));
  return all.find(({ size, gap }) => widthOf(count, size, gap) <= room) ?? { size: WIDTH, gap: 0 };
}

/** How high all palaces must be, from `least` on, for every star to have a place. */
export function heightWithRoom(
  palaces: readonly { readonly stars: readonly PlacedStar[]; readonly school: ZiweiSchool }[],
  { width, height }: CellSize,
): number {
  const isRoomy = palaces.every(
    ({ stars, school }) => starPlaces(stars, school, { width, height }).length === stars.length,
  );
  return isRoomy ? height : heightWithRoom(palaces, { width, height: height + 18 });
}
