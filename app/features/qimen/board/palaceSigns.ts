import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor, getWxColor } from "#app/core/theme/elementColors.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import {
  doorCondition,
  elementOfSign,
  growthOf,
  markedStemForPillar,
  type QiMenPalace,
  type QiMenResult,
  starCondition,
} from "#engines/qimen/index.ts";

/** A text on the board, in the reader's script. */
export interface Sign {
  readonly text: string;
  /** Any colour of a style sheet; the plain one when it is missing. */
  readonly color?: string | undefined;
  readonly isUnderlined?: boolean;
}

/** What a palace shows, in the places of its cell. What is missing takes no place. */
export interface PalaceSigns {
  readonly god: Sign;
  /** In pieces, because of two stars only one may be on duty. */
  readonly star: readonly Sign[];
  readonly door: Sign;
  readonly earthGod?: Sign | undefined;
  readonly hiddenStem: string;
  /** A lodger comes first. */
  readonly heavenStems: readonly Sign[];
  readonly earthStems: readonly Sign[];
  readonly starStatus?: string | undefined;
  readonly doorStatus?: string | undefined;
  readonly heavenGrowth?: string | undefined;
  readonly earthGrowth?: string | undefined;
  readonly isHorse?: boolean;
  readonly isVoid?: boolean;
}

const MARK = "var(--qimenMarkText)";
export const MUTED = "var(--qimenBoardMuted)";
const CHIEF = "值符";

/** How a member has the signs of a board drawn. */
export function signStyles(settings: SettingConfig) {
  const isColored = settings.qimenColorMode === 1;
  return {
    /** The colour of the element that a sign belongs to, when signs of its kind have theirs. */
    elementColor: (sign: string, setting: number) =>
      isColored && setting === 1 ? getWxColor(elementOfSign(sign)) : undefined,

    /** What is on duty stands out: by its colour, or by a line where colours mean elements. */
    dutySign: (text: string, isOnDuty: boolean, color?: string): Sign => ({
      text,
      color: isOnDuty && !isColored && settings.qimenDefaultChiefOrange === 1 ? MARK : color,
      isUnderlined: isOnDuty && isColored && settings.qimenUnderlineChief === 1,
    }),

    /** The stems of day and hour stand out likewise. */
    stemSign(text: string, isMarked: boolean, setting: number): Sign {
      const isOrange = isMarked && !isColored && settings.qimenDefaultDayHourOrange === 1;
      return {
        text,
        color: isOrange ? MARK : isColored && setting === 1 ? getGanZhiColor(text) : undefined,
        isUnderlined: isMarked && isColored && settings.qimenUnderlineDayHourStem === 1,
      };
    },
  };
}

/** A palace of a chart as the member likes to see it. `selectedPillar` is the one whose void and horse are marked. */
export function palaceSigns(
  palace: QiMenPalace,
  chart: QiMenResult,
  selectedPillar: number,
  settings: SettingConfig,
): PalaceSigns {
  const { number, star, door, god, earthGod } = palace;
  const [, month, day, hour] = chart.pillars;
  const isFlying = chart.paipanMethod === 1;
  const isRestingCentre = !isFlying && number === 5;
  const { elementColor, dutySign, stemSign } = signStyles(settings);

  const marked = isRestingCentre ? [] : [day, hour].map(markedStemForPillar);
  const stemSigns = (stems: readonly string[], setting: number) =>
    stems.filter(Boolean).map((stem) => stemSign(stem, marked.includes(stem), isRestingCentre ? 0 : setting));
  const growth = (stems: readonly Sign[]) =>
    settings.qimenShowTwelveGrowth === 1 && stems.length > 0
      ? stems.map(({ text }) => growthOf(text, number)).join(",")
      : undefined;

  const heavenStems = stemSigns([palace.heavenLodgedStem, palace.heavenStem], settings.qimenHeavenStemWuxingColor);
  const earthStems = stemSigns([palace.earthLodgedStem, palace.earthStem], settings.qimenEarthStemWuxingColor);
  const hasStatus = settings.qimenShowStarGateStatus === 1;
  const hasEarthGod = earthGod !== "" && (isFlying || settings.qimenZhuanpanShowEarthGod === 1);
  const earthGodColor = earthGod === CHIEF ? elementColor(earthGod, settings.qimenGodWuxingColor) : undefined;
  const starColor = elementColor(star, settings.qimenStarWuxingColor);
  // 天禽 rides with another star on the rotating plate: 芮禽.
  const isCarrying = !isFlying && number === chart.tianQinPalace;
  const stars = isCarrying ? [star, "天禽"] : [star];
  return {
    god: dutySign(t(god), god === CHIEF, elementColor(god, settings.qimenGodWuxingColor)),
    star: stars.map((each) => dutySign(isCarrying ? t(each).slice(1) : t(each), each === chart.zhiFu, starColor)),
    door: dutySign(t(door), door === chart.zhiShi, elementColor(door, settings.qimenGateWuxingColor)),
    earthGod: hasEarthGod ? dutySign(shortGod(earthGod), earthGod === CHIEF, earthGodColor ?? MUTED) : undefined,
    hiddenStem: palace.hiddenStem,
    heavenStems,
    earthStems,
    starStatus: hasStatus && star ? starCondition(star, number, month) : undefined,
    doorStatus: hasStatus && door ? doorCondition(door, number, month) : undefined,
    heavenGrowth: growth(heavenStems),
    earthGrowth: growth(earthStems),
    isHorse: chart.yiMaPalacesByPillar[selectedPillar] === number,
    isVoid: chart.kongWangPalacesByPillar[selectedPillar]?.includes(number) ?? false,
  };
}

/** One character tells the gods apart: the last, but for 玄武. */
export const shortGod = (god: string) => (god === "玄武" ? t(god).charAt(0) : t(god).slice(-1));
