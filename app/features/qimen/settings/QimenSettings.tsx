import { observer } from "mobx-react-lite";
import { ConfigService } from "#app/core/ConfigService.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { paipanOptions, qijuOptions } from "../qijuOptions.ts";
import { anganMethods, type QimenAnganSettingType } from "./anganMethods.ts";
import type { QimenSettingsSection } from "./QimenSettingsDefaults.ts";
import { QimenSettingsPreview } from "./QimenSettingsPreview.tsx";

/** One of the two tabs of the Qimen settings. */
export const QimenSettings = ({ section }: { section: QimenSettingsSection }) =>
  section === "algorithm" ? <AlgorithmSettings /> : <DisplaySettings />;

/** Whoever chooses here need not be asked at the first chart. */
const answerFirstQuestion = () => ConfigService.setQimenDefaultConfigConfigured();

const AlgorithmSettings = () => (
  <SettingsSection>
    <SettingsCard>
      <SettingRadio
        setting="qijuType"
        label={text("默认起局方式")}
        options={qijuOptions}
        onSaved={answerFirstQuestion}
      />
      <SettingRadio
        setting="qimenPaipanMethod"
        label={text("默认排盘方式")}
        options={paipanOptions}
        onSaved={answerFirstQuestion}
      />
    </SettingsCard>
    <SettingsCard>
      <SettingSwitch setting="qimenZhenTaiYangShi" label={text("真太阳时")} />
      <SettingSwitch setting="qimenZiShiWeiMing" label={text("子时为明")} hint={text("开启后23点为下一天")} />
      <SettingSwitch setting="qimenFeipanUseMiddleDoor" label={text("飞盘使用中门")} />
    </SettingsCard>
    <SettingsCard title={text("暗干排法")}>
      <AnganMethod type="zhuanpan" label={text("转盘")} />
      <AnganMethod type="feipan" label={text("飞盘")} />
      <AnganMethod type="yinpan" label={text("阴盘转盘")} />
    </SettingsCard>
    <SettingsCard>
      <SettingRadio
        setting="qimenZhuanpanMiddlePalace"
        label={text("转盘中五寄宫方式")}
        options={[
          [1, text("统一坤二")],
          [2, text("阳遁艮八阴遁坤二")],
        ]}
      />
    </SettingsCard>
    <SettingsCard>
      <SettingRadio
        setting="qimenZhirunDays"
        label={text("置闰定局天数")}
        options={[
          [9, text("满9天")],
          [8, text("满8天")],
        ]}
      />
    </SettingsCard>
  </SettingsSection>
);

const AnganMethod = observer(function AnganMethod({ type, label }: { type: QimenAnganSettingType; label: string }) {
  const { setting, methods } = anganMethods[type];
  const method = locator.get(SettingController).config[setting];
  const open = () => locator.get(Navigator).push("/qimen/settings/angan-method", { parameters: { type } });
  return <SettingLink label={label} value={methods[method - 1] ?? ""} onTap={open} />;
});

const DisplaySettings = observer(function DisplaySettings() {
  const isColored = locator.get(SettingController).config.qimenColorMode === 1;
  return (
    <SettingsSection>
      <QimenSettingsPreview />
      <SettingsCard>
        <SettingSwitch setting="qimenShowTwelveGrowth" label={text("显示十二长生")} />
        <SettingSwitch setting="qimenShowStarGateStatus" label={text("显示星门旺衰")} />
        <SettingSwitch setting="qimenZhuanpanShowEarthGod" label={text("转盘显示地盘八神")} />
        <SettingSwitch setting="qimenMarkPoMuXingPurple" label={text("迫、墓、刑标紫")} />
        <SettingSwitch setting="qimenShowChuanRen" label={text("显示穿壬")} />
        <SettingSwitch setting="qimenDistinguishInnerOuterPan" label={text("区分内外盘")} />
      </SettingsCard>
      <SettingsCard title={text("颜色设置")}>
        <SettingRadio
          setting="qimenColorMode"
          options={[
            [0, text("默认颜色")],
            [1, text("自定颜色")],
          ]}
        />
        {(isColored ? ownColors : defaultColors).map(([setting, label]) => (
          <SettingSwitch key={setting} setting={setting} label={label} />
        ))}
      </SettingsCard>
      <SettingsCard>
        <SettingSwitch setting="qimenShowDaYun" label={text("显示大运")} />
        <SettingSwitch setting="qimenShowLiuNian" label={text("显示流年")} />
      </SettingsCard>
    </SettingsSection>
  );
});

const defaultColors = [
  ["qimenDefaultChiefOrange", text("符/使标橙")],
  ["qimenDefaultDayHourOrange", text("日/时标橙")],
] as const;

const ownColors = [
  ["qimenUnderlineChief", text("符/使加下划线")],
  ["qimenUnderlineDayHourStem", text("日/时干加下划线")],
  ["qimenStarWuxingColor", text("星按五行色显示")],
  ["qimenGodWuxingColor", text("神按五行色显示")],
  ["qimenGateWuxingColor", text("门按五行色显示")],
  ["qimenHeavenStemWuxingColor", text("天盘按五行色显示")],
  ["qimenEarthStemWuxingColor", text("地盘按五行色显示")],
] as const;
