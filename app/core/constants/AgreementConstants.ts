import { ApiConstants } from "./ApiConstants.ts";

/** The pages of the privacy policy and of the user agreement. */
export interface Agreement {
  ys: string;
  yh: string;
}

export const AgreementConstants = {
  get initial(): Agreement {
    return { ys: `${ApiConstants.webBaseUrl}/agreementImitate`, yh: `${ApiConstants.webBaseUrl}/userAgreement` };
  },

  /** What the server names, if it names both. */
  normalize(value: unknown): Agreement {
    const { ys, yh } = Object(value);
    const [privacy, terms] = [ys, yh].map((link) => String(link ?? "").trim());
    return privacy && terms ? { ys: privacy, yh: terms } : AgreementConstants.initial;
  },
};
