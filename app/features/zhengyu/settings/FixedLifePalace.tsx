import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import { SettingRow } from "#app/widgets/settings/SettingRow.tsx";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { BRANCHES, PALACES } from "#engines/zhengyu/index.ts";
import styles from "./FixedLifePalace.module.css";

type Palace = SettingConfig["zwMingGong"];

const FREE = 12;

/** 子 to 亥, and none of them. */
export const palaces: readonly (readonly [Palace, string])[] = [
  ...BRANCHES.map((branch) => [PALACES.indexOf(branch) as Palace, branch] as const),
  [FREE, text("请选择")],
];

const fix = (zwMingGong: Palace) => locator.get(SettingController).updateField({ zwMingGong });

/** The palace that life stands in, whatever the birth says. */
export const FixedLifePalace = observer(function FixedLifePalace() {
  const field = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const { zwMingGong } = locator.get(SettingController).config;
  const choose = async () => {
    if (!field.current) return;
    setOpen(true);
    const choices = palaces.map(([palace, name]) => ({
      value: String(palace),
      view: (
        <span className={styles.palace} data-chosen={palace === zwMingGong && palace !== FREE}>
          {t(name)}
        </span>
      ),
    }));
    const chosen = await showListBelow(field.current, t("固定命宫"), choices);
    setOpen(false);
    if (chosen !== undefined) await fix(Number(chosen) as Palace);
  };
  return (
    <SettingRow label={text("固定命宫")}>
      <button
        ref={field}
        type="button"
        className={styles.field}
        data-fixed={zwMingGong !== FREE}
        aria-expanded={isOpen}
        onClick={choose}
      >
        {t(palaces.find(([palace]) => palace === zwMingGong)?.[1] ?? "")}
        <AppImage src="assets/icons/xialahui_icon.png" width={16} height={16} />
      </button>
    </SettingRow>
  );
});

export const ReleaseLifePalace = observer(function ReleaseLifePalace() {
  return (
    <button type="button" className={styles.release} onClick={() => fix(FREE)}>
      {t("宫度还原")}
    </button>
  );
});
