export { infoTab } from "./infoTab.tsx";
