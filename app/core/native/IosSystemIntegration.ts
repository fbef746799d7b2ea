import { platform } from "#app/platform/platform.ts";

interface IndexEntry {
  id: string;
  name: string;
}

const TIME_LIMIT = 3000;

/** Where records stand within a server answer, in this order. */
const nestedKeys = [
  "groups",
  "archiveVoList",
  "selfArchive",
  "birthdayArchiveVoList",
  "topArchiveVoList",
  "selfList",
  "birthdayList",
  "topList",
];

/**
 * The names of the member's records in the search of the device itself. Whoever has an answer for it passes the
 * revision from before the question, so that nothing of an earlier session gets in.
 */
class SystemIntegration {
  /** Off where the device has no such search. */
  enabled = false;
  signedIn = false;
  /** Grows with every change of session. */
  revision = 0;

  async updateSession(signedIn: boolean, { reset = false } = {}) {
    this.signedIn = signedIn;
    this.revision++;
    await this.invoke("session", { signedIn, reset });
  }

  async indexArchives(entries: readonly IndexEntry[], revision: number, { replace = false } = {}) {
    if (!this.signedIn || revision !== this.revision) return;
    const named = entries.filter(({ id, name }) => id && name);
    const archives = [...new Map(named.map((entry) => [entry.id, entry])).values()];
    await this.invoke("indexArchives", { archives, replace });
  }

  async removeArchive(id: string, revision: number) {
    if (revision === this.revision) await this.invoke("removeArchive", { id });
  }

  /** Every record within a server answer. */
  archiveMetadata(value: unknown): IndexEntry[] {
    if (Array.isArray(value)) return value.flatMap((item) => this.archiveMetadata(item));
    if (typeof value !== "object" || value === null) return [];
    const map = value as Record<string, unknown>;
    const own = map.id != null && typeof map.name === "string" ? [{ id: String(map.id), name: map.name }] : [];
    return [...own, ...nestedKeys.flatMap((key) => this.archiveMetadata(map[key]))];
  }

  async invoke(method: string, args?: Record<string, unknown>): Promise<unknown> {
    if (!this.enabled) return undefined;
    try {
      return await Promise.race([
        platform.nativeHost.invoke("com.brelt.quon/app_intents", method, args),
        platform.clock.wait(TIME_LIMIT),
      ]);
    } catch (error) {
      platform.log(`[AppIntents] ${method} failed: ${(error as Error).name}`);
      return undefined;
    }
  }
}

export const IosSystemIntegration = new SystemIntegration();
