export { type Relation, relationOf } from "./relationOf.ts";
export { DA_YUN, SIX_QI, type Step, type WuYunLiuQi, wuYunLiuQi } from "./wuYunLiuQi.ts";
