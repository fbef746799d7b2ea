import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import styles from "./Explanations.module.css";

type Rows = readonly (readonly [strength: string, condition: string])[];

/** 2 旺衰派, 3 盲派. */
const rows: Readonly<Record<2 | 3, Rows>> = {
  2: [
    [text("从弱"), text("除了日元以外7个字均克泄耗日元")],
    [text("弱"), text("不得令+不得地+不得势")],
    [text("偏弱"), text("不得令+不得地+得势 或 不得令+得地+不得势")],
    [text("均衡"), text("得令+不得地+不得势 或 不得令+得地+得势")],
    [text("偏强"), text("得令+得地+不得势 或 得令+不得地+得势")],
    [text("强"), text("得令+得地+得势")],
    [text("从强"), text("除了日元以外7个字均生助日元")],
  ],
  3: [
    [text("从弱"), text("无比劫无印星")],
    [text("弱"), text("1个比劫 或 2个比劫相隔 或 1个印星 或 2个印星 或 印比相隔")],
    [text("强"), text("2个比劫相连 或 3个比劫 或 3个印星 或 印比相连 或 2个印星1个比劫")],
    [text("从强"), text("4个比劫 或 3个比劫1个印星 或 2个印星2个比劫")],
  ],
};

/** What each class of strength means. */
export const Explanations = observer(function Explanations({ method }: { method: 2 | 3 }) {
  return (
    <SettingsCard title={text("强弱关系说明")}>
      <dl className={styles.rows}>
        {rows[method].map(([strength, condition]) => (
          <div key={strength} className={styles.row}>
            <dt>{t(strength)}</dt>
            <dd>{t(condition)}</dd>
          </div>
        ))}
      </dl>
      {method === 2 && (
        <p className={styles.note}>{t("特殊备注：不得令，但日支和时支均得地，月干和时干均得势时，定为「强」。")}</p>
      )}
    </SettingsCard>
  );
});
