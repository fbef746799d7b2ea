export type { ZiweiSettingsSection } from "./settings/settingCards.ts";
export { ZiweiSettings } from "./settings/ZiweiSettings.tsx";
export { ZiweiSettingsDefaults } from "./settings/ZiweiSettingsDefaults.ts";
export { ziweiTab } from "./ziweiTab.tsx";
