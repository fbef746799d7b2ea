/*
 * Draws either two grids of shensha to switch on and off or the editor of their colours, as the
 * mode in the given state object says. The component holds nothing itself: taps go to the state
 * object, which passes list changes on to SettingController, and since the config is read while
 * rendering, the observer draws the new choice.
 */
import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { AllOrNothing, ToggleGrid } from "#app/widgets/choices/ToggleGrid.tsx";
import { KnownSettings } from "#app/widgets/settings/KnownSettings.tsx";
import { ShenshaColors } from "./ShenshaColors.tsx";
import { names, type ShenshaSettingsState } from "./ShenshaSettingsState.ts";
import styles from "./ZhengyuShenshaSettings.module.css";

/**
 * The first of each pair is handed to state.show as it is, so it has to be a mode that the state
 * knows.
 */
const modes = [
  ["selection", text("神煞选择")],
  ["color", text("颜色设置")],
] as const;

/**
 * The first of each pair is both the field read from the config and the list that state.toggle
 * writes, so the two cannot drift apart.
 */
const lists = [
  ["shensha", text("本命神煞选择")],
  ["lnshensha", text("流年神煞选择")],
] as const;

/** Which shensha charts show, and in which colours. */
export const ZhengyuShenshaSettings = observer(function ZhengyuShenshaSettings({
  state,
}: {
  state: ShenshaSettingsState;
}) {
  const { config } = locator.get(SettingController);
  return (
    <KnownSettings>
      <div className={styles.page}>
        <div className={styles.modes}>
          <CodeRadio value={state.mode} options={modes} onChanged={(mode) => state.show(mode)} />
        </div>
        {state.mode === "color" ? (
          <ShenshaColors names={state.chosen} />
        ) : (
          <>
            {lists.map(([list, title]) => (
              <section key={list} className={styles.list}>
                <h2>{t(title)}</h2>
                <ToggleGrid names={names} chosen={config[list]} onToggle={(name) => state.toggle(list, name)} />
              </section>
            ))}
            <AllOrNothing onAll={() => state.choose(names)} onNothing={() => state.choose([])} />
          </>
        )}
      </div>
    </KnownSettings>
  );
});
