export { lastPersonalDay } from "./lastPersonalDay.ts";
