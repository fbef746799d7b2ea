import { makeAutoObservable, reaction } from "mobx";
import { ErrorHandler } from "#app/core/http/ErrorHandler.ts";
import { platform } from "#app/platform/platform.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { type ConfigMap, storedObject } from "#contract/settings/storedObject.ts";

/**
 * The one copy of the member's configuration in the app; the preference "config" follows it by itself.
 * Over what the server has lie the changes that it has not accepted yet. So nothing that is loaded meanwhile undoes
 * them, and when one is refused, the value that the server has is there again.
 */
export class MemberConfig {
  private confirmed: ConfigMap | undefined;
  private sent: readonly ConfigMap[] = [];
  private queued: ConfigMap = {};

  /** Another object with every member who comes. */
  member = {};
  private acceptedChanges = 0;
  private restored: Promise<void> | undefined;
  /** Resolves when the device has written down everything up to now, to false when it could not. */
  written: Promise<boolean> = Promise.resolve(true);

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
    reaction(
      () => this.map,
      (map) => this.write(map),
    );
  }

  /** Undefined until the device's copy has been read. */
  get map(): ConfigMap | undefined {
    const { confirmed, sent, queued } = this;
    return confirmed && Object.assign({}, confirmed, ...sent, queued);
  }

  /** Whether this is a configuration of the server, and not only what the device added to nothing. */
  get isKnown(): boolean {
    return (this.confirmed?.id ?? "") !== "";
  }

  /** Reads the device's copy, once. */
  restore(): Promise<void> {
    this.restored ??= this.read();
    return this.restored;
  }

  /**
   * Asks the server for the whole configuration. Without `config` there is none, and `msg` may say why. An answer for
   * a member who has left does not count, and one that is older than an accepted change is asked for anew.
   */
  async ask(question: () => Promise<HttpResult>): Promise<{ config?: ConfigMap; msg: string }> {
    const { member, acceptedChanges } = this;
    const { success, data, msg } = await question();
    if (member !== this.member || !success) return { msg };
    if (acceptedChanges !== this.acceptedChanges) return this.ask(question);
    const config = typeof data === "object" ? storedObject(data) : undefined;
    return config ? { config, msg } : { msg: ErrorHandler.getErrorMessage(new TypeError("not a configuration")) };
  }

  /** The server has exactly this. */
  replace(config: ConfigMap) {
    this.confirmed = config;
  }

  /** The server has this too, because it learnt it in another way. */
  merge(changes: ConfigMap) {
    this.confirmed = { ...this.confirmed, ...changes };
  }

  /** Changes what is seen; `takeQueued` says later what to send. */
  queue(changes: ConfigMap) {
    this.queued = { ...this.queued, ...changes };
  }

  takeQueued(): ConfigMap | undefined {
    const changes = this.queued;
    if (!Object.keys(changes).length) return undefined;
    this.send(changes);
    return changes;
  }

  dropQueued() {
    this.queued = {};
  }

  /** Changes what is seen until `settle` tells how the server answered. */
  send(changes: ConfigMap) {
    this.queued = Object.fromEntries(Object.entries(this.queued).filter(([key]) => !(key in changes)));
    this.sent = [...this.sent, changes];
  }

  /** Yields whether something that is seen fell back to what it was. */
  settle(changes: ConfigMap, accepted: boolean): boolean {
    this.sent = this.sent.filter((other) => other !== changes);
    if (accepted) {
      this.acceptedChanges++;
      this.confirmed = { ...this.confirmed, ...changes };
    }
    return !accepted && Object.keys(changes).some((key) => ![...this.sent, this.queued].some((later) => key in later));
  }

  /** Nothing of a member stays when the session changes. */
  forget() {
    this.member = {};
    this.sent = [];
    this.queued = {};
    this.confirmed = {};
  }

  private async read() {
    const { member } = this;
    const stored = storedObject(await platform.preferences.text("config"));
    if (member === this.member) this.confirmed = stored ?? {};
  }

  /** One write after the other, each with what is newest then. */
  private write(map: ConfigMap | undefined) {
    const { preferences } = platform;
    this.written = this.written.then(async () => {
      if (map !== this.map) return true;
      try {
        await preferences.setText("config", JSON.stringify(map));
        return true;
      } catch (error) {
        platform.log(`❌ 更新本地缓存失败: ${error}`);
        return false;
      }
    });
  }
}
