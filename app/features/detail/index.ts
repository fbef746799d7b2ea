export { DetailNavigationService } from "./DetailNavigationService.ts";
