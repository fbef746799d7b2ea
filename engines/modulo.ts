/** The remainder that is never negative. */
export function modulo(value: number, size: number): number {
  const rest = value % size;
  return rest < 0 ? rest + size : rest + 0;
}

/** What stands at a place of a ring, however many rounds on or back that is. */
export const at = <Entry>(ring: readonly Entry[], place: number) => ring[modulo(place, ring.length)] as Entry;
