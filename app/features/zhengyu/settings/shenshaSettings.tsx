import { ShenshaSettingsState } from "./ShenshaSettingsState.ts";
import { ZhengyuShenshaSettings } from "./ZhengyuShenshaSettings.tsx";

/** The tab of the shensha. What 重置 puts back on it, changes with what it shows. */
export function shenshaSettings() {
  const state = new ShenshaSettingsState();
  return {
    view: <ZhengyuShenshaSettings state={state} />,
    get settings() {
      return state.settings;
    },
  };
}
