import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import { chooseSetting } from "#app/widgets/settings/chooseSetting.ts";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import type { ShenshaKind, ZhengyuShenshaName } from "#engines/zhengyu/index.ts";
import styles from "./ShenshaColors.module.css";

const kinds: readonly ShenshaKind[] = [text("吉神"), text("凶煞"), text("其他")];

/** Colours shensha by their classes; a tap on one moves it to another class. */
export const ShenshaColors = observer(function ShenshaColors({ names }: { names: readonly ZhengyuShenshaName[] }) {
  const { zhengyuShenshaColorConfig: config } = locator.get(SettingController).config;
  const move = async (field: Element, name: ZhengyuShenshaName) => {
    const choices = kinds.map((kind) => ({
      value: kind,
      view: (
        <span className={styles.choice} data-kind={kind === config[name] ? kind : undefined}>
          {t(kind)}
        </span>
      ),
    }));
    const kind = await showListBelow(field, t(name), choices);
    if (kind) await chooseSetting(`zhengyuShenshaColorConfig.${name}`, kind as never);
  };
  return (
    <>
      <SettingSwitch setting="zhengyuShenshaColorConfig.enabled" label={text("根据吉凶区分颜色")} />
      {config.enabled === 1 && (
        <div className={styles.colors}>
          <p className={styles.legend}>
            {kinds.map((kind) => (
              <span key={kind} data-kind={kind}>
                {t(kind)}
              </span>
            ))}
            <small>{t("可点击神煞修改")}</small>
          </p>
          <div className={styles.grid}>
            {names.map((name) => (
              <button
                key={name}
                type="button"
                className={styles.shensha}
                data-kind={config[name]}
                aria-label={`${t(name)}，${t(config[name])}`}
                onClick={(event) => move(event.currentTarget, name)}
              >
                {t(name)}
              </button>
            ))}
          </div>
        </div>
      )}
    </>
  );
});
