export { archiveCache } from "./archiveCache.ts";
