export { ziweiTab } from "./ziweiTab.tsx";
