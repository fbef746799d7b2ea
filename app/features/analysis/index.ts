export { analysisTab } from "./analysisTab.tsx";
