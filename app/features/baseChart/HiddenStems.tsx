import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { ZhuData } from "#contract/baseChart.ts";
import { BaZiUtil } from "#engines/bazi/index.ts";
import styles from "./HiddenStems.module.css";
import { TipText } from "./TipText.tsx";
import type { YuanpanTabPageState } from "./YuanpanTabPageState.ts";

/** 藏干: the stems within the branches, pinned to the pillars or scrolling with the rest. */
export const HiddenStems = observer(function HiddenStems({ tab }: { tab: YuanpanTabPageState }) {
  const { isCangGanGuding, pillars, record } = tab;
  const pin = isCangGanGuding ? "assets/icons/gudinghong_icon.png" : "assets/icons/gudingbai_icon.png";
  return (
    <div className={styles.band} data-key="cangGan">
      <button
        type="button"
        className={styles.label}
        data-key="pin"
        aria-pressed={isCangGanGuding}
        aria-label={t("固定藏干")}
        onClick={() => tab.togglePin()}
      >
        {t("藏干")}
        <AppImage src={pin} width={16} height={16} />
      </button>
      {pillars.map((pillar) => (
        <div key={pillar.zhuName} className={styles.stems}>
          {pillar.cangGan.map((stem, place) =>
            record.taiJiMode ? (
              <StemToReadFrom key={stem} tab={tab} stem={stem} />
            ) : (
              <StemWithTenGod
                key={stem}
                tab={tab}
                pillar={pillar}
                stem={stem}
                tenGod={pillar.cangGanShiShen[place] ?? ""}
              />
            ),
          )}
        </div>
      ))}
    </div>
  );
});

interface StemProps {
  tab: YuanpanTabPageState;
  stem: string;
}

const StemWithTenGod = observer(function StemWithTenGod(props: StemProps & { pillar: ZhuData; tenGod: string }) {
  const { tab, pillar, stem, tenGod } = props;
  return (
    <div className={styles.stem}>
      <span style={{ color: colorOf(tab, stem) }}>{stem}</span>
      <TipText tab={tab} pillar={pillar} kind="cangGan" text={tenGod} />
    </div>
  );
});

const StemToReadFrom = observer(function StemToReadFrom({ tab, stem }: StemProps) {
  const isSelected = tab.taijiPoint?.stem === stem;
  return (
    <button
      type="button"
      className={styles.stem}
      aria-pressed={isSelected}
      style={isSelected ? { background: getGanZhiColor(stem) } : { color: colorOf(tab, stem) }}
      onClick={() => tab.readFromHiddenStem(stem)}
    >
      {BaZiUtil.getTianGanWithWuXing(stem)}
    </button>
  );
});

const colorOf = (tab: YuanpanTabPageState, stem: string) =>
  tab.isShown("cangganColor") ? getGanZhiColor(stem) : undefined;
