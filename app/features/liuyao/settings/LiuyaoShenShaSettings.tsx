import { observer } from "mobx-react-lite";
import { AllOrNothing, ToggleGrid } from "#app/widgets/choices/ToggleGrid.tsx";
import { KnownSettings } from "#app/widgets/settings/KnownSettings.tsx";
import { LIUYAO_SHENSHA, type LiuyaoShenShaName } from "#engines/liuyao/index.ts";
import { changeLiuyaoSettings, liuyaoSettings } from "./changeLiuyaoSettings.ts";
import styles from "./LiuyaoShenShaSettings.module.css";

const all = [...LIUYAO_SHENSHA.keys()];

/** Which shensha a cast shows. */
export const LiuyaoShenShaSettings = observer(function LiuyaoShenShaSettings() {
  const { shensha } = liuyaoSettings();
  const toggle = (name: LiuyaoShenShaName) =>
    changeLiuyaoSettings({
      shensha: all.filter((each) => shensha.includes(each) !== (LIUYAO_SHENSHA[each] === name)),
    });
  return (
    <KnownSettings>
      <div className={styles.page}>
        <div className={styles.options}>
          <ToggleGrid
            names={LIUYAO_SHENSHA}
            chosen={shensha.map((each) => LIUYAO_SHENSHA[each] ?? "")}
            onToggle={toggle}
          />
        </div>
        <AllOrNothing
          onAll={() => changeLiuyaoSettings({ shensha: all })}
          onNothing={() => changeLiuyaoSettings({ shensha: [] })}
        />
      </div>
    </KnownSettings>
  );
});
