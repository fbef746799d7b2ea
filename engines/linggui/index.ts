export { ACUPOINTS, acupointsOf } from "./acupointsOf.ts";
