import type { FunctionalPalace, FunctionalStar } from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";

/** Who a star is to the eye: 主星, 吉星, 煞星, or one of the many others. */
export type StarColumnType = "major" | "soft" | "tough" | "misc";

interface PalaceStar {
  readonly star: FunctionalStar;
  readonly type: StarColumnType;
}

const CHANG_QU_FU_BI = ["文昌", "文曲", "左辅", "右弼"];
const XING_YAO_LUAN_XI = ["天刑", "天姚", "红鸾", "天喜"];

/** The stars that a palace shows, in the order of their columns. Only 三合 shows them all. */
export function visibleStarsFor(palace: FunctionalPalace, { school, display }: ShownChart): readonly PalaceStar[] {
  const { majorStars, minorStars, adjectiveStars } = palace;
  const isCompact = school !== "三合";
  const showsShensha = school === "四化" ? display.showSihuaShensha : display.showFeixingShensha;
  const minor = minorStars.filter(({ name }) => !isCompact || showsShensha || CHANG_QU_FU_BI.includes(name));
  const extra = adjectiveStars.filter(({ name }) => isCompact && showsShensha && XING_YAO_LUAN_XI.includes(name));
  const columns = (type: StarColumnType, stars: readonly FunctionalStar[]) => stars.map((star) => ({ star, type }));
  return [
    ...columns("major", majorStars),
    ...columns("soft", [...minor.filter(({ type }) => type !== "tough"), ...extra]),
    ...columns(
      "tough",
      minor.filter(({ type }) => type === "tough"),
    ),
    ...columns("misc", isCompact || !display.showZayao ? [] : adjectiveStars),
  ];
}

export interface StarColumnLayout {
  readonly left: number;
  readonly width: number;
  readonly fontSize: number;
}

const GAPS = [1.4, 1, 0] as const;
/** 三合 gives every star this width, as long as there is room. */
const WIDTH = 10;
const LEAST_WIDTH = 5;
const COMPACT_WIDTHS = [14, 12, 10, 8, 6, 4] as const;

/** Where the columns stand in a cell with so much room inside. */
export function starColumnLayouts(
  types: readonly StarColumnType[],
  isCompact: boolean,
  room: number,
): readonly StarColumnLayout[] {
  const { width, miscWidth, gap } = isCompact ? compactColumns(types.length, room) : sanheColumns(types, room);
  const miscSize = miscWidth === WIDTH ? WIDTH : Math.min(miscWidth, 8);
  let end = -gap;
  return types.map((type) => {
    const isMisc = type === "misc";
    const column = { left: end + gap, width: isMisc ? miscWidth : width, fontSize: isMisc ? miscSize : width };
    end = column.left + column.width;
    return column;
  });
}

const widthOf = (count: number, width: number, gap: number) => count * width + (count - 1) * gap;

function compactColumns(count: number, room: number) {
  const fitting = COMPACT_WIDTHS.flatMap((width) => GAPS.map((gap) => ({ width, gap, miscWidth: width })));
  return fitting.find(({ width, gap }) => widthOf(count, width, gap) <= room) ?? { width: 4, gap: 0, miscWidth: 4 };
}

/** When room is short, the many others become narrower, and from where they can hardly be read the greater ones too. */
function sanheColumns(types: readonly StarColumnType[], room: number) {
  const gap = GAPS.find((gap) => widthOf(types.length, WIDTH, gap) <= room);
  if (gap !== undefined) return { width: WIDTH, miscWidth: WIDTH, gap };
  const miscCount = types.filter((type) => type === "misc").length;
  const greaterCount = types.length - miscCount;
  const left = (room - greaterCount * WIDTH) / miscCount;
  const miscWidth = Math.max(left, Math.min(LEAST_WIDTH, room / types.length));
  return { width: Math.min(WIDTH, (room - miscCount * miscWidth) / greaterCount), miscWidth, gap: 0 };
}
