/** What the hand feels; nothing where the device cannot move. */
export interface Haptics {
  /** The click of a wheel. */
  tick(): void;
  /** A soft knock. */
  mediumImpact(): void;
  vibrate(): void;
}

/** Browsers know only how long the device shakes, in milliseconds. */
const shake = (time: number) => () => void globalThis.navigator?.vibrate?.(time);

export const haptics: Haptics = { tick: shake(5), mediumImpact: shake(20), vibrate: shake(400) };
