import { text } from "#app/core/i18n/t.ts";
import { CHONG, HE, type HeChongItem } from "#contract/heChong.ts";
import type { SettingConfig, SwitchKey } from "#contract/settings/SettingConfig.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";

/** Meetings of whole pillars can be hidden: 天克地冲 and 天合地合. */
const switches: Readonly<Record<number, SwitchKey | undefined>> = { [CHONG]: "tiankeDichong", [HE]: "tianheDihe" };

/** The marks of a period that the member wants to see. */
export const shownMeetings = (meetings: readonly HeChongItem[], config: SettingConfig): readonly HeChongItem[] =>
  meetings.filter(({ type }) => switches[type] && config[switches[type]] === 1);

/** The tips without those meetings that the member hides. Other relations always show. */
export const shownTips = (tips: readonly XipanRelationTip[], config: SettingConfig): readonly XipanRelationTip[] =>
  tips.filter(({ kind }) => !switches[kind] || config[switches[kind]] === 1);

/** The marks of a period as tips, where nothing more is known of it. */
export const meetingTips = (meetings: readonly HeChongItem[]): readonly XipanRelationTip[] =>
  meetings.flatMap(({ name, type }) =>
    Array.from(name, (pillar) => ({
      key: "",
      text: type === CHONG ? text("天克地冲") : text("天合地合"),
      indices: [-1, "年月日时运".indexOf(pillar)],
      kind: type === CHONG ? CHONG : HE,
    })),
  );
