/** What a facility answers where the device does not have it. */
export class NotAvailable extends Error {
  constructor(facility: string) {
    super(`${facility} is not available on this device`);
  }
}
