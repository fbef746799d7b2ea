export { qimenTab } from "./qimenTab.tsx";
