import { at, modulo } from "#engines/modulo.ts";
import { EIGHT, numbered, type Palace, SIXTEEN } from "./palaces.ts";

/**
 * 主算, 客算 and 定算: the numbers of the palaces from one of the three eyes on up to that of 太乙. An eye between two
 * palaces begins with the later one and counts one more. In the palace of 太乙 itself only 定算 adds its number to that.
 */
export function calculationFrom(eye: Palace, taiyi: number, isFixed = false): number {
  const place = SIXTEEN.indexOf(eye);
  const between = place % 2;
  const first = Math.ceil(place / 2);
  const steps = modulo(EIGHT.indexOf(taiyi) - first, 8);
  if (steps === 0) return between && !isFixed ? 1 : taiyi + between;
  return Array.from({ length: steps }, (_, step) => at(EIGHT, first + step)).reduce(
    (sum, number) => sum + number,
    between,
  );
}

/** Where the general of a calculation stands, and his second. */
export function generalsOf(calculation: number): [general: Palace, second: Palace] {
  const general = calculation % 10 || calculation % 9 || 9;
  return [numbered(general), numbered((3 * general) % 10 || 5)];
}
