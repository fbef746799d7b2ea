import type { Cancel } from "./clock.ts";
import { NotAvailable } from "./NotAvailable.ts";

/** What the messenger app sends back: "launch" and "showMessage" carry a text of whoever opened the app from there. */
export interface MessengerResponse {
  type: "launch" | "showMessage" | "authorisation" | "share" | "payment";
  extInfo?: string;
}

export interface Messenger {
  register(appId: string, universalLink: string): Promise<void>;
  installed(): Promise<boolean>;
  onResponse(listener: (response: MessengerResponse) => void): Cancel;
  /** Asks for the message that started the app; it arrives as a response. */
  resumeMessage(): Promise<void>;
}

export const messenger: Messenger = {
  async register() {
    throw new NotAvailable("messenger");
  },
  installed: async () => false,
  onResponse: () => () => {},
  async resumeMessage() {
    throw new NotAvailable("messenger");
  },
};
