import { z } from "#contract/zod.ts";
import { chartSettings } from "./chartSettings.ts";
import { furtherSettings } from "./furtherSettings.ts";
import type { Setting } from "./Setting.ts";

/** Everything that the server keeps for a member. The language is not among it: each device has its own. */
const { language, ...kept } = { ...chartSettings, ...furtherSettings };

const rows: [string, Setting<unknown>][] = Object.entries(kept);

const refusal = "设置内容有误，未能保存";

/** What a device may send: known settings with values that they allow, and the configuration's id as it knows it. */
export const ConfigChanges = z.strictObject(
  {
    id: z.coerce.string().default(""),
    ...Object.fromEntries(rows.map(([key, { allows }]) => [key, z.custom(allows, refusal).optional()])),
  },
  refusal,
);

/** A reset to one of the presets. */
export const ConfigReset = z.object({
  model: z.enum(["1", "2"], "请选择重置模式").transform((model) => (model === "1" ? 1 : 2)),
});
