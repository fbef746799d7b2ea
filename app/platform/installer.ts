import { NotAvailable } from "./NotAvailable.ts";

export interface Installer {
  /** Hands a package to the system, and only when its SHA-256 (hexadecimal) is the one that the server gave. */
  install(path: string, sha256: string): Promise<void>;
}

export const installer: Installer = {
  async install() {
    throw new NotAvailable("installer");
  },
};
