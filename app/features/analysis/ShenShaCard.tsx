/*
 * Lists the groups that shenShaGroups makes from the life, the later step and the settings, either
 * one at a time under tabs or all with titles. The choice between the two lives in the settings,
 * while the selected tab is local and is lost when the card unmounts.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { explanation } from "#app/charts/fourPillars/grid/showLearnTip.ts";
import { TagRow } from "#app/charts/fourPillars/TagRow.tsx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Card } from "#app/widgets/Card.tsx";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { LuckWalk } from "./LuckWalk.ts";
import styles from "./ShenShaCard.module.css";
import { type ShenShaGroup, shenShaGroups } from "./shenShaGroups.ts";

/** 神煞 of the birth and of all that is selected: a group at a time, or all below each other. */
export const ShenShaCard = observer(function ShenShaCard({ walk }: { walk: LuckWalk }) {
  const settings = locator.get(SettingController);
  const [tab, selectTab] = useState(0);
  const groups = shenShaGroups(walk.life, walk.laterStep, settings.config);
  if (!groups.length) return null;
  // Only 1 means grouped; with another value all groups show, and the toggle then writes 1.
  const isGrouped = settings.config.shenshaShowType === 1;
  // The number of groups can shrink below the selected tab: with tab 3 and two groups, shown is 1.
  // The state itself stays 3, so that tab returns once there are enough groups again.
  const shown = Math.min(tab, groups.length - 1);
  const toggle = () => settings.updateField({ shenshaShowType: isGrouped ? 2 : 1 }, { immediateSave: true });
  // Grouped, the slice holds just the shown group, for example slice(1, 2) for the second. Its
  // constant key lets React reuse one Group across tabs; ungrouped, the titles are keys and must
  // differ.
  return (
    <Card
      title={t("神煞")}
      tools={
        <Tappable className={styles.mode} onTap={() => void toggle()}>
          {isGrouped ? t("全部显示") : t("分组显示")}
        </Tappable>
      }
    >
      {isGrouped && (
        <div className={styles.tabs}>
          <PillTabs titles={groups.map(({ tabTitle }) => t(tabTitle))} index={shown} onChanged={selectTab} />
        </div>
      )}
      {groups.slice(isGrouped ? shown : 0, isGrouped ? shown + 1 : undefined).map((group) => (
        <Group key={isGrouped ? "" : group.groupTitle} group={group} hasTitle={!isGrouped} />
      ))}
    </Card>
  );
});

const Group = observer(function Group({ group, hasTitle }: { group: ShenShaGroup; hasTitle: boolean }) {
  return (
    <div className={styles.group}>
      {hasTitle && <h4 className={styles.title}>{t(group.groupTitle)}</h4>}
      {group.items.map(({ name, shenSha }, place) => (
        <TagRow
          // biome-ignore lint/suspicious/noArrayIndexKey: pillars of a birth may be equal
          key={place}
          label={name}
          tags={shenSha.map((name) => ({
            name,
            onTap: explanation({ type: "shenSha", data: name, title: t(name) }),
          }))}
        />
      ))}
    </div>
  );
});
