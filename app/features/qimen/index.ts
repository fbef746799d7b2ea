export { qimenTab } from "./qimenTab.tsx";
export { QimenSettings } from "./settings/QimenSettings.tsx";
export { QimenSettingsDefaults } from "./settings/QimenSettingsDefaults.ts";
