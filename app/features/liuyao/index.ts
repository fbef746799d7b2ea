export { liuyaoSettings } from "./settings/changeLiuyaoSettings.ts";
export { LiuyaoBasicSettings } from "./settings/LiuyaoBasicSettings.tsx";
export { LiuyaoShenShaSettings } from "./settings/LiuyaoShenShaSettings.tsx";
