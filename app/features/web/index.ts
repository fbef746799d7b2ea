export { WebFrame } from "./WebFrame.tsx";
