import { NotAvailable } from "./NotAvailable.ts";

/** Where the device was, in degrees of WGS-84. */
export interface Fix {
  readonly latitude: number;
  readonly longitude: number;
  /** In metres. */
  readonly accuracy: number;
  /** Milliseconds since 1970. */
  readonly time: number;
}

/** Where the device is, while the app is in use. */
export interface Location {
  /** Whether the user allows it already. */
  granted(): Promise<boolean>;
  /** Asks the user; yields the answer. */
  request(): Promise<boolean>;
  /** Whether the device looks for its position at all. */
  enabled(): Promise<boolean>;
  /** What the device remembers, however old. */
  lastKnown(): Promise<Fix | undefined>;
  /** Looks for the position now. Fails when none is found in time. */
  current(timeLimit: number): Promise<Fix>;
}

const DENIED = 1;

/** Browsers tell positions on safe connections only. */
export const location: Location = {
  async granted() {
    const answer = await navigator.permissions?.query({ name: "geolocation" }).catch(() => undefined);
    return answer?.state === "granted";
  },
  /** A browser asks the user when it is asked for a position, and may well have none yet. */
  request: () =>
    remembered().then(
      () => true,
      (error) => error instanceof GeolocationPositionError && error.code !== DENIED,
    ),
  enabled: async () => isSecureContext && "geolocation" in navigator,
  lastKnown: () => remembered().catch(() => undefined),
  current: (timeout) => position({ timeout, maximumAge: 0 }),
};

// The time limit begins when the user has answered.
const remembered = () => position({ timeout: 1, maximumAge: Number.POSITIVE_INFINITY });

async function position(options: PositionOptions): Promise<Fix> {
  if (!(await location.enabled())) throw new NotAvailable("location");
  const { coords, timestamp } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  );
  return { latitude: coords.latitude, longitude: coords.longitude, accuracy: coords.accuracy, time: timestamp };
}
