import { observer } from "mobx-react-lite";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { onOff } from "../onOff.ts";

const rules = [
  ["hanshuiNoMu", text("寒水不生木"), text("木生于冬月（亥、子、丑），水不当木的印星")],
  ["shimuNoHuo", text("湿木不生火"), text("火生于冬月（亥、子、丑），木不当火的印星")],
  ["dongtuNoJin", text("冻土不生金"), text("金生于冬月（亥、子、丑），土不当金的印星")],
  ["lengjinNoShui", text("冷金不生水"), text("水生于冬月（亥、子、丑），金不当水的印星")],
  ["fenmuNoHuo", text("焚木不生火"), text("火生于夏月（巳、午、未），木不当火的印星")],
  ["liehuoNoTu", text("烈火不生土"), text("土生于夏月（巳、午、未），火不当土的印星")],
  ["zaotuNoJin", text("燥土不生金"), text("金生于夏月（巳、午、未、戌），土不当金的印星")],
  ["cuijinNoShui", text("脆金不生水"), text("水生于夏月（巳、午、未），金不当水的印星")],
] as const;

/** 调候校准: in which months one element does not help the next. */
export const SeasonRules = observer(function SeasonRules() {
  return (
    <SettingsCard>
      <SettingRadio setting="tiaoHou" label={text("是否开启调候校准")} options={onOff} />
      {locator.get(SettingController).config.tiaoHou === 1 &&
        rules.map(([setting, label, description]) => (
          <SettingSwitch key={setting} setting={setting} label={label} description={description} />
        ))}
    </SettingsCard>
  );
});
