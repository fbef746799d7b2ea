import { text, truth } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** Whether there is a newer version of the app. */
export const UpgradeCheck = z.object({ needUpdate: truth });
export type UpgradeCheck = Readonly<z.infer<typeof UpgradeCheck>>;

/** A co-creation astrologer whom the app thanks. */
export const GongchuangTeacher = z.object({ name: text, desc: text });
export type GongchuangTeacher = Readonly<z.infer<typeof GongchuangTeacher>>;
