import { platform } from "#app/platform/platform.ts";

const KEY = "open_tip_orders";

/** The orders whose outcome nobody knows yet. They outlive the app: money may be under way. */
export class OpenOrders {
  private numbers: readonly string[] = [];
  private loading: Promise<void> | undefined;

  async all(): Promise<readonly string[]> {
    this.loading ??= this.load();
    await this.loading;
    return this.numbers;
  }

  async add(orderNo: string) {
    await this.store([...(await this.all()), orderNo]);
  }

  async has(orderNo: string): Promise<boolean> {
    return (await this.all()).includes(orderNo);
  }

  async remove(orderNo: string) {
    await this.store((await this.all()).filter((other) => other !== orderNo));
  }

  async clear() {
    await this.all();
    await this.store([]);
  }

  private async load() {
    this.numbers = (await platform.secrets.text(KEY))?.split(" ") ?? [];
  }

  private async store(numbers: readonly string[]) {
    this.numbers = numbers;
    if (numbers.length) await platform.secrets.setText(KEY, numbers.join(" "));
    else await platform.secrets.remove(KEY);
  }
}
