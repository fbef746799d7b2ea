export { circulationTab } from "./circulationTab.tsx";
