export { buildChuanRen, type QimenChuanRenItem } from "./buildChuanRen.ts";
export { calculate, juShuOf } from "./calculate.ts";
export { description } from "./description.ts";
export { markedStemForPillar } from "./dutyOf.ts";
export { explainRequest, palaceTitle } from "./explainRequest.ts";
export { formatNianMing } from "./formatNianMing.ts";
export { plateOf } from "./plateOf.ts";
export type { Ju, QijuChoice, QiMenPalace, QiMenResult, QimenPlate, QimenRules } from "./QiMenResult.ts";
export { CUSTOM_JU, jushuOf, paipanName, QIJU_TYPES } from "./qijuNames.ts";
