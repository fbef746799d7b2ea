export { type Relation, relationOf } from "./relationOf.ts";
export { SIX_QI, type Step, type WuYunLiuQi, wuYunLiuQi } from "./wuYunLiuQi.ts";
