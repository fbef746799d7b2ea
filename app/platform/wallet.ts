import { NotAvailable } from "./NotAvailable.ts";

/** The payment app beside the messenger. */
export interface Wallet {
  installed(): Promise<boolean>;
  /** Lets the user pay an order that the server had signed; "6001" says that the user cancelled. */
  pay(order: string): Promise<{ resultStatus: string }>;
}

export const wallet: Wallet = {
  installed: async () => false,
  async pay() {
    throw new NotAvailable("wallet");
  },
};
