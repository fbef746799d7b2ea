import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { PillarGrid } from "../grid/PillarGrid.ts";
import { Cell, Row } from "../grid/Row.tsx";
import styles from "./PillarSpirits.module.css";
import { Spirit } from "./Spirit.tsx";
import { showChuanGongMethodSheet } from "./showChuanGongMethodSheet.tsx";

interface PillarSpiritsProps {
  grid: PillarGrid;
  /** 串干 or 串支. */
  of: "tianGan" | "diZhi";
  taiSui: string;
  isStriped?: boolean;
}

/** The twelve year spirits on the pillars. The label lets the user choose from where they are counted. */
export const PillarSpirits = observer(function PillarSpirits({ grid, of, taiSui, isStriped }: PillarSpiritsProps) {
  const isStem = of === "tianGan";
  const label = (
    <Tappable className={styles.label} data-key="taiSui" onTap={chooseMethod}>
      {isStem ? t("串干") : t("串支")}
      <AppImage src="assets/icons/chuangong_switch_icon.png" width={10} height={10} />
    </Tappable>
  );
  return (
    <Row label={label} isStriped={isStriped} divider={isStem ? grid.divider : undefined}>
      {grid.pillars.map((pillar) => (
        <Cell key={pillar.zhuName} pillar={pillar}>
          {!pillar.hourUnknown && <Spirit character={pillar[of]} taiSui={taiSui} />}
        </Cell>
      ))}
    </Row>
  );
});

async function chooseMethod() {
  const settings = locator.get(SettingController);
  const method = await showChuanGongMethodSheet(settings.config.qiTaiSuiType);
  if (method && method !== settings.config.qiTaiSuiType)
    await settings.updateField({ qiTaiSuiType: method }, { immediateSave: true });
}
