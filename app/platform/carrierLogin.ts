import { NotAvailable } from "./NotAvailable.ts";

/** Told of every outcome, as the mobile operator's library words it: a map, or the JSON text of one. */
export interface CarrierLoginEvents {
  initialised(event: unknown): void;
  preLogin(event: unknown): void;
  login(event: unknown): void;
}

/** The mobile operator recognises the phone's own number, and vouches for it. */
export interface CarrierLogin {
  listen(events: CarrierLoginEvents): void;
  initialise(): Promise<void>;
  /** Asks which number the phone has; the user sees it in masked form. */
  preLogin(): Promise<void>;
  isPreLoginValid(): Promise<boolean>;
  /** Everything known from the last pre-login. */
  preLoginResult(): Promise<unknown>;
  login(): Promise<void>;
}

const refuse = async () => {
  throw new NotAvailable("carrier login");
};

export const carrierLogin: CarrierLogin = {
  listen() {},
  initialise: refuse,
  preLogin: refuse,
  isPreLoginValid: async () => false,
  preLoginResult: refuse,
  login: refuse,
};
