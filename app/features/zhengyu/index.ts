export { zhengyuTab } from "./zhengyuTab.tsx";
