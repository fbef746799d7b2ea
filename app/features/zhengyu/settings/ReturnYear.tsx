import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { showNumberInputDialog } from "#app/widgets/dialogs/showNumberInputDialog.tsx";
import { SettingField } from "#app/widgets/settings/SettingField.tsx";
import { isReturnYear } from "#contract/settings/zhengyuSettings.ts";
import { RETURN_YEARS } from "#engines/zhengyu/index.ts";

const yearText = (year: number) => t(year < 0 ? "公元前@year年" : "公元@year年", { year: Math.abs(year) });

/** Offers the years of the schools, and any other one. */
export const ReturnYear = observer(function ReturnYear() {
  const settings = locator.get(SettingController);
  const { pz } = settings.config;
  const { mingjiReturnYear: chosen, mingjiCustomReturnYear: typed } = pz;
  const known = RETURN_YEARS.map(({ name, year }) => ({ year, label: `${t(name)}（${yearText(year)}）` }));
  const other = known.some(({ year }) => year === chosen) ? t("自定义") : `${t("自定义")}（${yearText(chosen)}）`;

  const ask = async () => {
    const year = await showNumberInputDialog({
      title: t("设置回归年份"),
      label: t("回归年份"),
      hint: t("请输入回归年份"),
      initialText: typed ? String(typed) : "",
      errorText: t("请输入-1000至-1或1至9999之间的回归年份"),
      confirmText: t("确定"),
      validator: isReturnYear,
      allowNegative: true,
    });
    if (year === undefined) return;
    const present = settings.config.pz;
    await settings.updateField({ pz: { ...present, mingjiReturnYear: year, mingjiCustomReturnYear: year } });
  };
  const choose = (label: string) => {
    const school = known.find((each) => each.label === label);
    if (school) void settings.updateField({ pz: { ...pz, mingjiReturnYear: school.year } });
    else void ask();
  };
  return (
    <SettingField label={text("回归年份")}>
      <Chips
        look="tile"
        options={[...known.map(({ label }) => label), other]}
        value={known.find(({ year }) => year === chosen)?.label ?? other}
        onSelect={choose}
        columns={1}
      />
    </SettingField>
  );
});
