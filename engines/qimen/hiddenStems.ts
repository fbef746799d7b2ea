import { SixtyCycle } from "#engines/kairal/index.ts";
import type { Duty } from "./dutyOf.ts";
import { CENTRE, flown, HOME_DOORS, type Layer, PLATE_STEMS, startingWith, turned } from "./palaces.ts";

/** The stem of the hour on the door on duty, and the others after it. */
function flownFromDoor({ hourStem, doorTarget, isForward }: Duty, stemsThere: string): Layer {
  // 伏吟: where the stem already stands it would change nothing, so it goes to the centre.
  const start = stemsThere.includes(hourStem) ? CENTRE : doorTarget;
  return flown(startingWith(hourStem, PLATE_STEMS), start, isForward);
}

/** 暗干 of the rotating plate. The layers have the centre's stem beside that of the palace where it is. */
export function rotatingHiddenStems(method: number, duty: Duty, earth: Layer, heaven: Layer, doors: Layer): Layer {
  const { doorTarget, hourStem, lodging, isForward } = duty;
  if (method === 1) return flownFromDoor(duty, earth[doorTarget] ?? "");
  if (method === 2) return flownFromDoor(duty, `${earth[doorTarget]}${heaven[doorTarget]}`);
  if (method === 3) return doors.map((door) => (door ? (earth[HOME_DOORS.indexOf(door)] ?? "") : ""));

  const home = heaven.findIndex((stems) => stems.includes(hourStem));
  if (home !== doorTarget) return turned(heaven, home, doorTarget);
  const stems = flown(startingWith(hourStem, PLATE_STEMS), CENTRE, isForward);
  return stems.map((stem, palace) => (palace === lodging ? `${stem}${stems[CENTRE]}` : stem));
}

/** 暗干 of the flying plate. */
export function flyingHiddenStems(method: number, duty: Duty, heaven: Layer, hour: SixtyCycle): Layer {
  const { doorTarget, earthStems, isForward } = duty;
  if (method === 2) return flownFromDoor(duty, earthStems[doorTarget] ?? "");
  if (method === 3) return flownFromDoor(duty, `${earthStems[doorTarget]}${heaven[doorTarget]}`);

  // The nine pillars of the decade after its head, for which the last of them stands.
  const hoursSinceHead = hour.index % 10;
  const pillars = SixtyCycle.names.slice(hour.index - hoursSinceHead + 1, hour.index - hoursSinceHead + 10);
  const first = pillars[(hoursSinceHead || 9) - 1] as string;
  return flown(startingWith(first, pillars), doorTarget, isForward);
}
