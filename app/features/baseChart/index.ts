export { baseChartTab } from "./baseChartTab.tsx";
