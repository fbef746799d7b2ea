import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { STARS } from "#engines/zhengyu/index.ts";
import { showLifeLords, showStar } from "../explain/showExplanations.ts";
import type { ShownWheel } from "../wheel/ShownWheel.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./WheelBar.module.css";

/** Chooses whether the later moment shows, and explains what was selected. */
export const WheelBar = observer(function WheelBar({ tab, shown }: { tab: ZhengyuTabState; shown: ShownWheel }) {
  const { 星曜解读: explainsStars, 命主解读: explainsLife } = shown.settings.xianshi;
  const { chart, flow } = shown;
  const { selected } = tab;
  const stars = selected?.ofFlow ? flow.stars : chart.stars;
  // Points of the horizon have no explanation.
  const star = stars.find(({ name }) => name === selected?.star && STARS.some((known) => known === name));
  return (
    <div className={styles.bar}>
      {explainsStars === 1 && star && (
        <button type="button" className={styles.star} onClick={() => showStar(chart, stars, star)}>
          {t("星曜解读")}
        </button>
      )}
      <MomentSwitch tab={tab} />
      {explainsLife === 1 && (
        <button type="button" className={styles.life} onClick={() => showLifeLords(chart)}>
          {t("命主解读")}
        </button>
      )}
    </div>
  );
});

const MomentSwitch = observer(function MomentSwitch({ tab }: { tab: ZhengyuTabState }) {
  return (
    <AppRadio
      value={tab.showsFlow ? "flow" : "natal"}
      options={[
        { value: "natal", label: t("本命") },
        { value: "flow", label: t("流年") },
      ]}
      onChanged={({ value }) => tab.showFlow(value === "flow")}
      width={160}
      height={28}
      fontSize={14}
    />
  );
});
