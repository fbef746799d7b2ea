/**
 * What the server's client and those around it ask of the session controller. They cannot import it, because it
 * calls the server through them: start-up registers it under this name too.
 */
export abstract class SessionKeeper {
  abstract readonly sessionId: string | undefined;
  abstract readonly hasLogin: boolean;
  abstract readonly userInfo: Readonly<Record<string, unknown>> | undefined;
  abstract readonly defaultMainTab: number;
  abstract refreshUserInfo(): Promise<unknown>;
  /** Ends the session on this device. */
  abstract logout(): Promise<void>;
}
