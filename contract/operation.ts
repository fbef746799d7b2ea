import { integer, text, truth } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** What the app runs in, and the number of its release. */
export const UpgradeRequest = z.object({ platform: text, versionCode: integer.catch(1) });

/** Whether there is a newer version of the app, and where it can be had. What is not said is empty. */
export const UpgradeCheck = z.object({
  needUpdate: truth,
  /** Nobody goes on with the old one. */
  forceUpdate: truth,
  latestVersion: text,
  /** What is new, one thing a line. */
  content: text,
  /** Of a package, with its SHA-256. */
  downloadUrl: text,
  sha256: text,
  /** By which stores know the app. */
  pkgName: text,
});
export type UpgradeCheck = Readonly<z.infer<typeof UpgradeCheck>>;

/** A co-creation astrologer whom the app thanks. */
export const GongchuangTeacher = z.object({ name: text, desc: text });
export type GongchuangTeacher = Readonly<z.infer<typeof GongchuangTeacher>>;
