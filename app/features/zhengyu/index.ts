export { shenshaSettings } from "./settings/shenshaSettings.tsx";
export { zhengyuCards } from "./settings/zhengyuCards.tsx";
export { zhengyuTab } from "./zhengyuTab.tsx";
