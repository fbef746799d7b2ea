import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import { chooseSetting } from "#app/widgets/settings/chooseSetting.ts";
import styles from "./ColorChoice.module.css";

type ColorKey = "sizhuColor" | "cangganColor" | "dayunLiunianColor";

/** Characters as they stand in the chart, some with what they are to the day stem. */
const samples: Readonly<Record<ColorKey, readonly (readonly (readonly [string, string?])[])[]>> = {
  sizhuColor: [
    [["戊"], ["己"], ["甲"], ["辛"]],
    [["辰"], ["丑"], ["申"], ["未"]],
  ],
  cangganColor: [
    [
      ["戊", text("偏财")],
      ["己", text("正财")],
    ],
    [
      ["乙", text("劫财")],
      ["癸", text("正印")],
    ],
    [
      ["癸", text("正印")],
      ["辛", text("正官")],
    ],
  ],
  dayunLiunianColor: [
    [
      ["戊", text("才")],
      ["己", text("财")],
      ["庚", text("杀")],
    ],
    [
      ["寅", text("比")],
      ["卯", text("劫")],
      ["辰", text("才")],
    ],
  ],
};

/** Plain characters or those in the colours of their elements, chosen by the look of them. */
export const ColorChoice = observer(function ColorChoice({ setting, label }: { setting: ColorKey; label: string }) {
  const chosen = locator.get(SettingController).config[setting];
  return (
    <div className={styles.choice}>
      <h3>{t(label)}</h3>
      {([0, 1] as const).map((value) => (
        <button
          key={value}
          type="button"
          className={styles.card}
          data-key={`${setting}-${value}`}
          data-setting={setting}
          aria-label={value === 1 ? t("五行颜色") : t("统一颜色")}
          aria-pressed={value === chosen}
          onClick={() => chooseSetting(setting, value)}
        >
          {samples[setting].map((row) => (
            <span key={row.join()} className={styles.row}>
              {row.map(([character, tenGod]) => (
                <span key={character}>
                  <b style={value === 1 ? { color: getGanZhiColor(character) } : undefined}>{character}</b>
                  {tenGod && <small>{t(tenGod)}</small>}
                </span>
              ))}
            </span>
          ))}
          {value === chosen && (
            <span className={styles.badge}>
              <Icon name="check" size={14} />
            </span>
          )}
        </button>
      ))}
    </div>
  );
});
