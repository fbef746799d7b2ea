/** The phone's own number as the mobile operator shows it, with what must stand beside it. */
export interface PreLoginResult {
  /** Masked; empty when it is not known. */
  number: string;
  slogan: string;
  privacyUrl?: string | undefined;
  privacyName?: string | undefined;
  operator?: string | undefined;
}
