export { acupointsOf } from "./acupointsOf.ts";
