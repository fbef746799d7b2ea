import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { VozPageRoute } from "#app/widgets/voz/VozPageRoute.tsx";
import { RULING_STEMS } from "#engines/bazi/index.ts";
import { GejuConfigPage } from "./GejuConfigPage.tsx";
import { MingGongShenGongConfigPage } from "./MingGongShenGongConfigPage.tsx";
import { RyslfyConfigPage } from "./RyslfyConfigPage.tsx";
import { ShenshaConfigPage } from "./ShenshaConfigPage.tsx";
import { TiqianYueTixingPage } from "./TiqianYueTixingPage.tsx";

/** 基础信息: how the pillars are counted, and by which books they are read. */
export const BasicSettings = () => (
  <SettingsSection>
    <SettingsCard>
      <SettingRadio
        setting="paiPanEnter"
        label={text("排盘进入")}
        options={[
          [1, text("原盘")],
          [2, text("细盘")],
        ]}
        width={122}
      />
      <SettingSwitch setting="summerTime" label={text("夏令时")} />
      <SettingSwitch setting="zhenTaiYangShi" label={text("真太阳时")} />
      <SettingSwitch setting="ziShiWeiMing" label={text("子时为明")} hint={text("开启后23点为下一天")} />
      <SettingRadio
        setting="xinNianQiShi"
        label={text("新年起始")}
        options={[
          [1, text("立春")],
          [2, text("春节")],
        ]}
        width={122}
      />
      <RulingStemLink />
      <SettingLink label={text("神煞")} onTap={open("/ShenshaConfigPage", <ShenshaConfigPage />)} />
      <SettingLink
        label={text("命宫身宫")}
        onTap={open("/MingGongShenGongConfigPage", <MingGongShenGongConfigPage />)}
      />
      <SettingLink label={text("格局取法")} onTap={open("/GejuConfigPage", <GejuConfigPage />)} />
      <SettingLink label={text("提前1月关注")} onTap={open("/TiqianYueTixingPage", <TiqianYueTixingPage />)} />
    </SettingsCard>
  </SettingsSection>
);

const open = (route: string, page: ReactNode) => () => VozPageRoute.push(route, () => page);

const RulingStemLink = observer(function RulingStemLink() {
  const { ryslfy } = locator.get(SettingController).config;
  const { name = "" } = RULING_STEMS[ryslfy - 1] ?? {};
  return (
    <SettingLink label={text("人元司令分野")} value={name} onTap={open("/RyslfyConfigPage", <RyslfyConfigPage />)} />
  );
});
