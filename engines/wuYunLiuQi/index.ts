export { type Relation, relationOf } from "./relationOf.ts";
export { type Step, type WuYunLiuQi, wuYunLiuQi } from "./wuYunLiuQi.ts";
