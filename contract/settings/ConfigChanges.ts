import { z } from "#contract/zod.ts";
import { SettingConfig } from "./SettingConfig.ts";
import { settings } from "./settings.ts";
import type { ConfigMap } from "./storedObject.ts";

const refusal = "设置内容有误，未能保存";

const isAllowed = ([key, stored]: [string, unknown]) =>
  Object.hasOwn(settings, key) && settings[key as keyof typeof settings].read(stored) !== undefined;

/** What a device may send: known settings with values that they allow, and the configuration's id as it knows it. */
export const ConfigChanges = z
  .looseObject({ id: z.coerce.string().default("") })
  .refine(({ id, ...changes }) => Object.entries(changes).every(isAllowed), refusal)
  .transform(({ id, ...changes }) => ({ id, changes: inStoredForm(changes) }));

/** A reset to one of the presets. */
export const ConfigReset = z.object({
  model: z.enum(["1", "2"], "请选择重置模式").transform((model) => (model === "1" ? 1 : 2)),
});

function inStoredForm(changes: ConfigMap): ConfigMap {
  const read = SettingConfig.fromJson(changes);
  return SettingConfig.toJson(Object.fromEntries(Object.entries(read).filter(([key]) => key in changes)));
}
