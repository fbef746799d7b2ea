/*
 * Lays out the board of one hour. `dutyOf` first settles where the star and the door on duty come
 * from and go to; one of two builders then spreads stars, doors, gods and stems from those
 * palaces, turning them on the ring or flying them by number. The layers share palace numbers as
 * indexes, with place 0 blank, and are cut into nine palace records at the end.
 */
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { type Duty, dutyOf } from "./dutyOf.ts";
import { flyingHiddenStems, rotatingHiddenStems } from "./hiddenStems.ts";
import {
  CENTRE,
  flown,
  HOME_DOORS,
  HOME_STARS,
  type Layer,
  PALACE_NAMES,
  PLATE_STEMS,
  ringed,
  startingWith,
  turned,
} from "./palaces.ts";
import type { Ju, QijuChoice, QimenPlate, QimenRules } from "./QiMenResult.ts";

/** What an hour lays over the earth plate. */
interface Layers {
  readonly stars: Layer;
  readonly doors: Layer;
  readonly gods: Layer;
  readonly earthGods: Layer;
  readonly heavenStems: Layer;
  readonly hiddenStems: Layer;
}

/** The plate of an hour in one of the eighteen ju. */
export function plateOf(ju: Ju, hour: SixtyCycle, choice: QijuChoice, rules: QimenRules): QimenPlate {
  const isFlying = choice.paipanMethod === 1;
  const duty = dutyOf(ju, hour, choice, rules);
  const { earthStems, starHome, doorHome, lodging } = duty;
  const layers = isFlying ? flyingLayers(duty, ju, hour, rules) : rotatingLayers(duty, choice, rules);
  // Turning leaves the centre blank, so there 天禽 is found through the star at whose home it
  // lodges: 天芮 for palace 2, 天任 for 8.
  const tianQinPalace = layers.stars.indexOf(HOME_STARS[isFlying ? CENTRE : lodging] as string);
  const lodgedStem = (palace: number, host: number) => (!isFlying && palace === host ? (earthStems[CENTRE] ?? "") : "");

  // `starHome` is taken before lodging, so 天禽 can be on duty on either plate; `doorHome` is
  // already lodged, unless a flying plate uses the middle door.
  return {
    ...ju,
    paipanMethod: isFlying ? 1 : 2,
    zhiFu: HOME_STARS[starHome] as string,
    zhiShi: HOME_DOORS[doorHome] as string,
    tianQinPalace,
    palaces: PALACE_NAMES.slice(1).map((name, i) => ({
      number: i + 1,
      name,
      star: layers.stars[i + 1] ?? "",
      door: layers.doors[i + 1] ?? "",
      god: layers.gods[i + 1] ?? "",
      earthGod: layers.earthGods[i + 1] ?? "",
      hiddenStem: layers.hiddenStems[i + 1] ?? "",
      heavenStem: layers.heavenStems[i + 1] ?? "",
      heavenLodgedStem: lodgedStem(i + 1, tianQinPalace),
      earthStem: earthStems[i + 1] ?? "",
      earthLodgedStem: lodgedStem(i + 1, lodging),
    })),
  };
}

const EIGHT_GODS = ["值符", "螣蛇", "太阴", "六合", "白虎", "玄武", "九地", "九天"];

/** Everything turns round the centre, whose stem goes with that of the palace where it lodges. */
function rotatingLayers(duty: Duty, { qijuType }: QijuChoice, rules: QimenRules): Layers {
  const { earthStems, home, target, doorHome, doorTarget, lodging, isForward } = duty;
  // Both stems go in one string because the search for the hour's stem must also find it when it
  // belongs to the centre.
  const withLodger = earthStems.map((stem, palace) => (palace === lodging ? `${stem}${earthStems[CENTRE]}` : stem));
  const doors = turned(HOME_DOORS, doorHome, doorTarget);
  const isYinPan = qijuType === 2 && rules.qimenYinpanAnganMethod === 1;
  // 4 matches none of the numbered cases in `rotatingHiddenStems` and so reaches its last one.
  const method = isYinPan ? 4 : rules.qimenZhuanpanAnganMethod;
  return {
    stars: turned(HOME_STARS, home, target),
    doors,
    gods: ringed(EIGHT_GODS, target, isForward),
    earthGods: ringed(EIGHT_GODS, home, isForward),
    heavenStems: turned(earthStems, home, target),
    hiddenStems: rotatingHiddenStems(method, duty, withLodger, turned(withLodger, home, target), doors),
  };
}

const nineGods = (isYangDun: boolean) => [
  ...["值符", "螣蛇", "太阴", "六合"],
  ...(isYangDun ? ["勾陈", "太常", "朱雀"] : ["白虎", "太常", "玄武"]),
  ...["九地", "九天"],
];

/** Everything flies through all nine palaces by number, stars and doors with 阴遁 in the opposite order. */
function flyingLayers(duty: Duty, { isYangDun }: Ju, hour: SixtyCycle, rules: QimenRules): Layers {
  const { earthStems, home, target, doorHome, doorTarget, isForward } = duty;
  // With 阴遁 flown backward the two reversals cancel: from home 3 to target 5, 天冲 lands in 5 and 天芮
  // in 4, each two palaces on.
  const inOrder = (layer: Layer) => (isYangDun ? layer.slice(1) : layer.slice(1).reverse());
  const stars = startingWith(HOME_STARS[home] as string, inOrder(HOME_STARS));
  const doors = startingWith(HOME_DOORS[doorHome] as string, inOrder(HOME_DOORS));
  const heavenStems = flown(startingWith(earthStems[home] as string, PLATE_STEMS), target, isForward);
  const gods = nineGods(isYangDun);
  return {
    stars: flown(stars, target, isForward),
    doors: rules.qimenFeipanUseMiddleDoor === 1 ? flown(doors, doorTarget, isForward) : pastCentre(doors, duty),
    gods: flown(gods, target, isForward),
    earthGods: flown(gods, home, isForward),
    heavenStems,
    hiddenStems: flyingHiddenStems(rules.qimenFeipanAnganMethod, duty, heavenStems, hour),
  };
}

/** The eight doors that are left when the centre has none. */
function pastCentre(doors: readonly string[], { doorTarget, isForward }: Duty): Layer {
  const outer = [1, 2, 3, 4, 6, 7, 8, 9];
  // `doorTarget` is lodged whenever this runs, so it is never 5 and is sure to be found. Forward
  // from 4 the doors fill 4, 6, 7, 8, 9, 1, 2, 3.
  const palaces = startingWith(doorTarget, isForward ? outer : outer.reverse());
  const eight = doors.filter((door) => door !== HOME_DOORS[CENTRE]);
  // Places 0 and 5 are not among the palaces, and index -1 gives the blank.
  return PALACE_NAMES.map((_, palace) => eight[palaces.indexOf(palace)] ?? "");
}
