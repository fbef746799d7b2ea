import { observer } from "mobx-react-lite";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { onOff } from "../onOff.ts";
import { ColorChoice } from "./ColorChoice.tsx";
import { SizhuPreview } from "./SizhuPreview.tsx";

/** 四柱流运: the order of the pillars, the lines between them, and their colours. */
export const SizhuSettings = () => (
  <SettingsSection>
    <SettingsCard title={text("四柱流运格式")}>
      <SizhuPreview />
      <SettingRadio
        setting="sizhuLiuyunOrder"
        label={text("整体顺序")}
        options={[
          [0, text("四柱·流运")],
          [1, text("流运·四柱")],
        ]}
      />
      <SettingRadio
        setting="sizhuOrder"
        label={text("四柱顺序")}
        options={[
          [0, text("时·日·月·年")],
          [1, text("年·月·日·时")],
        ]}
      />
      <SettingRadio
        setting="liunnianDayunOrder"
        label={text("流年大运顺序")}
        options={[
          [0, text("大运·流年·流月")],
          [1, text("流月·流年·大运")],
        ]}
      />
    </SettingsCard>
    <SettingsCard title={text("干支关系连线")}>
      <SettingRadio setting="ganzhiRelation" options={onOff} />
      <RelationLines />
      <SettingRadio
        setting="sanyuanSizhuRelationType"
        label={text("三垣与四柱关系")}
        options={[
          [1, text("子平派")],
          [2, text("禄命派")],
        ]}
      />
    </SettingsCard>
    <SettingsCard title={text("五行显示")} hint={text("可根据以下示例进行选择")}>
      <ColorChoice setting="sizhuColor" label={text("四柱颜色")} />
      <ColorChoice setting="cangganColor" label={text("藏干颜色")} />
      <ColorChoice setting="dayunLiunianColor" label={text("大运流年颜色")} />
      <SettingRadio
        setting="ganzhiYinyang"
        label={text("四柱干支五行阴阳字体")}
        options={[
          [0, text("统一使用正体")],
          [1, text("阳正体/阴斜体")],
        ]}
      />
    </SettingsCard>
  </SettingsSection>
);

const lines = [
  ["relationTianganWuhe", text("天干五合")],
  ["relationTianganChongke", text("天干冲克")],
  ["relationDizhiSanhui", text("地支三会")],
  ["relationDizhiLiuhe", text("地支六合")],
  ["relationDizhiSanhe", text("地支三合")],
  ["relationDizhiLiuchong", text("地支六冲")],
  ["relationDizhiSanxing", text("地支三刑")],
] as const;

/** When a combination counts as one that does not transform. */
const cases = [
  ["heWuxingBuDeLing", text("天干所合五行不得令"), text("月令不为合后五行的比劫或印星")],
  ["heWuxingBuTouChu", text("地支所合五行不透出"), text("天干中无所合五行的比劫")],
  ["yaoheGehe", text("遥合/隔合"), text("四柱多个相合的干支不相邻")],
  ["zhenghe", text("争合"), text("多个同五行争抢与另一个五行相合")],
] as const;

const RelationLines = observer(function RelationLines() {
  if (locator.get(SettingController).config.ganzhiRelation === 0) return null;
  return (
    <>
      {lines.map(([setting, label]) => (
        <SettingSwitch key={setting} setting={setting} label={label} />
      ))}
      <SettingRadio
        setting="heErBuHuaType"
        label={text("合而不化时")}
        hint={text("选择合而不化的情况")}
        options={[
          [1, text("直线连接")],
          [2, text("虚线连接")],
          [3, text("隐藏连接")],
        ]}
      />
      {cases.map(([setting, label, description]) => (
        <SettingSwitch key={setting} setting={setting} label={label} description={description} />
      ))}
    </>
  );
});
