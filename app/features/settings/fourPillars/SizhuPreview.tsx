import { observer } from "mobx-react-lite";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import styles from "./SizhuPreview.module.css";

type Column = readonly [title: string, pillar: string];

const pillars: readonly Column[] = [
  [text("时柱"), "辛未"],
  [text("日柱"), "甲申"],
  [text("月柱"), "己未"],
  [text("年柱"), "戊辰"],
];
const periods: readonly Column[] = [
  [text("大运"), "癸亥"],
  [text("流年"), "乙巳"],
  [text("流月"), "戊寅"],
];

/** The order of the columns in the analysis chart, on the pillars of one life. */
export const SizhuPreview = observer(function SizhuPreview() {
  const { sizhuOrder, liunnianDayunOrder, sizhuLiuyunOrder } = locator.get(SettingController).config;
  const groups = [
    sizhuOrder === 1 ? pillars.toReversed() : pillars,
    liunnianDayunOrder === 1 ? periods.toReversed() : periods,
  ];
  return (
    <div className={styles.preview} data-key="preview">
      <div className={styles.column}>
        <small>{t("日期")}</small>
        <span>{t("天干")}</span>
        <span>{t("地支")}</span>
      </div>
      {(sizhuLiuyunOrder === 1 ? groups.toReversed() : groups).map((group) => (
        <div key={group.length} className={styles.group} style={{ flexGrow: group.length }}>
          {group.map(([title, pillar]) => (
            <div key={title} className={styles.column}>
              <small>{t(title)}</small>
              <ColoredSigns text={pillar} />
            </div>
          ))}
        </div>
      ))}
    </div>
  );
});
