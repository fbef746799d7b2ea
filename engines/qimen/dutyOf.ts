import type { SixtyCycle } from "#engines/kairal/index.ts";
import { CENTRE, flown, type Layer, PLATE_STEMS, steppedTo } from "./palaces.ts";
import type { Ju, QijuChoice, QimenRules } from "./QiMenResult.ts";

/** What an hour moves, and where to. */
export interface Duty {
  readonly earthStems: Layer;
  /** The home of the star on duty. */
  readonly starHome: number;
  /** The palace that the star on duty is taken from, and the one that it comes to: that of the hour's stem. */
  readonly home: number;
  readonly target: number;
  /** The same for the door on duty. */
  readonly doorHome: number;
  readonly doorTarget: number;
  /** The stem of the hour as it stands on the plates. */
  readonly hourStem: string;
  /** Where the centre lodges. */
  readonly lodging: number;
  readonly isForward: boolean;
}

/** 甲 stands on no plate: one of the 仪 hides it, the same in the whole decade. */
const hidingStem = (pillar: SixtyCycle) => PLATE_STEMS[Math.floor(pillar.index / 10)] as string;

/** The stem that stands for a pillar on the board. */
export const markedStemForPillar = (pillar: SixtyCycle) =>
  pillar.index % 10 === 0 ? hidingStem(pillar) : pillar.getHeavenStem().getName();

export function dutyOf({ juNumber, isYangDun }: Ju, hour: SixtyCycle, choice: QijuChoice, rules: QimenRules): Duty {
  const isFlying = choice.paipanMethod === 1;
  const earthStems = flown(PLATE_STEMS, juNumber, isYangDun);
  const lodging = rules.qimenZhuanpanMiddlePalace === 2 && isYangDun ? 8 : 2;
  const lodged = (palace: number) => (palace === CENTRE ? lodging : palace);
  const stay = (palace: number) => palace;
  const settle = isFlying ? stay : lodged;
  const settleDoor = isFlying && rules.qimenFeipanUseMiddleDoor === 1 ? stay : lodged;

  const starHome = earthStems.indexOf(hidingStem(hour));
  const hourStem = markedStemForPillar(hour);
  const hoursSinceHead = hour.index % 10;
  return {
    earthStems,
    starHome,
    home: settle(starHome),
    target: settle(earthStems.indexOf(hourStem)),
    doorHome: settleDoor(starHome),
    doorTarget: settleDoor(steppedTo(starHome, isYangDun ? hoursSinceHead : -hoursSinceHead)),
    hourStem,
    lodging,
    isForward: isYangDun || (isFlying && rules.qimenFeipanDirection === 2),
  };
}
