/*
 * Two fixed tables from branch to star: the first mirrors itself about 子 and 午, the second repeats
 * after six branches, and the type demands all twelve.
 */
import type { EarthlyBranchName, StarName } from "./names.ts";

type StarOfBranch = Readonly<Record<EarthlyBranchName, StarName>>;

/** 命主 */
export const SOUL_MASTERS: StarOfBranch = {
  子: "贪狼",
  丑: "巨门",
  寅: "禄存",
  卯: "文曲",
  辰: "廉贞",
  巳: "武曲",
  午: "破军",
  未: "武曲",
  申: "廉贞",
  酉: "文曲",
  戌: "禄存",
  亥: "巨门",
};

/** 身主 */
export const BODY_MASTERS: StarOfBranch = {
  子: "火星",
  丑: "天相",
  寅: "天梁",
  卯: "天同",
  辰: "文昌",
  巳: "天机",
  午: "火星",
  未: "天相",
  申: "天梁",
  酉: "天同",
  戌: "文昌",
  亥: "天机",
};
