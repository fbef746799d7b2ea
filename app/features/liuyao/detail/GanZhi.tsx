import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";
import { branchElement } from "#engines/liuyao/index.ts";

interface GanZhiProps {
  stem: string;
  branch: string;
  settings: LiuyaoSettings;
}

/** 甲子, or 子水 for whoever reads branches alone. */
export const GanZhi = observer(function GanZhi({ stem, branch, settings }: GanZhiProps) {
  const characters = settings.showStem ? [stem, branch] : [branch, branchElement(branch)];
  return characters.map((character) => (
    <b
      key={character}
      style={{ fontWeight: 600, color: settings.ganzhiColor ? getGanZhiColor(character) : "var(--textPrimary)" }}
    >
      {t(character)}
    </b>
  ));
});
