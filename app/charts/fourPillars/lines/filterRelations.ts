import type { GanZhiRelation, GanZhiRelationResponse } from "#contract/baseChart.ts";
import type { SettingConfig, SwitchKey } from "#contract/settings/SettingConfig.ts";

type Kinds = readonly [SwitchKey, (relation: string) => boolean][];

/** Stems and branches that combine in pairs are named by their element alone. */
const isElement = (relation: string) => "金木水火土".includes(relation);

const stemKinds: Kinds = [
  ["relationTianganWuhe", isElement],
  ["relationTianganChongke", (relation) => /[冲克]/.test(relation)],
];

const branchKinds: Kinds = [
  ["relationDizhiSanhui", (relation) => relation.includes("三会")],
  ["relationDizhiSanhe", (relation) => relation.includes("三合")],
  ["relationDizhiSanxing", (relation) => relation.includes("刑")],
  ["relationDizhiLiuhe", isElement],
  ["relationDizhiLiuchong", (relation) => relation.includes("冲")],
];

/** Leaves the relations of the kinds that the member wants to see. */
export function filterRelations(
  { ganRelationList, zhiRelationList }: GanZhiRelationResponse,
  config: SettingConfig,
): GanZhiRelationResponse {
  if (config.ganzhiRelation === 0) return { ganRelationList: [], zhiRelationList: [] };
  const without = (relations: readonly GanZhiRelation[], kinds: Kinds) => {
    const hidden = kinds.filter(([setting]) => config[setting] === 0);
    return relations.filter(({ relation }) => !hidden.some(([, holds]) => holds(relation)));
  };
  return {
    ganRelationList: without(ganRelationList, stemKinds),
    zhiRelationList: without(zhiRelationList, branchKinds),
  };
}
