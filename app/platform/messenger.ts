import type { Cancel } from "./clock.ts";
import { NotAvailable } from "./NotAvailable.ts";

/** What the messenger app sends back. */
export interface MessengerResponse {
  type: "launch" | "showMessage" | "authorisation" | "share" | "payment";
  /** A text of whoever opened the app from there, with "launch" and "showMessage". */
  extInfo?: string;
  /** 0 done, -2 cancelled by the user. */
  errorCode?: number;
  errorText?: string;
  /** What the user allowed: valid once, for the server, and the state that was asked with. */
  code?: string;
  state?: string;
}

/** An order as the messenger's payment service signed it. */
export interface MessengerOrder {
  appId: string;
  partnerId: string;
  prepayId: string;
  packageValue: string;
  nonceStr: string;
  timeStamp: number;
  sign: string;
  signType?: string;
}

/** Where something is sent: to a chat, or to all friends. */
export type MessengerScene = "session" | "timeline";

/** A web page as a link that friends open. */
export interface MessengerPage {
  link: string;
  title: string;
  description: string;
  /** A small picture. */
  thumbnail: Blob;
  scene: MessengerScene;
}

export interface Messenger {
  /** A browser has no way to it, whatever is installed. */
  readonly isReachable: boolean;
  register(appId: string, universalLink: string): Promise<void>;
  installed(): Promise<boolean>;
  onResponse(listener: (response: MessengerResponse) => void): Cancel;
  /** Asks for the message that started the app; it arrives as a response. */
  resumeMessage(): Promise<void>;
  /** Asks the user in the messenger; the outcome arrives as a response. */
  authorise(request: { scope: string; state: string }): Promise<void>;
  openCustomerService(service: { corpId: string; url: string }): Promise<void>;
  openMiniProgram(program: { id: string; path: string }): Promise<void>;
  /** Whether the picture went out. */
  shareImage(image: Blob, scene: MessengerScene): Promise<boolean>;
  /** Whether the link went out. */
  sharePage(page: MessengerPage): Promise<boolean>;
  /** Whether the payment began; its outcome arrives as a response. */
  pay(order: MessengerOrder): Promise<boolean>;
}

const refuse = async () => {
  throw new NotAvailable("messenger");
};

export const messenger: Messenger = {
  isReachable: false,
  register: refuse,
  installed: async () => false,
  onResponse: () => () => {},
  resumeMessage: refuse,
  authorise: refuse,
  openCustomerService: refuse,
  openMiniProgram: refuse,
  shareImage: refuse,
  sharePage: refuse,
  pay: refuse,
};
