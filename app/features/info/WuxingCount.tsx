import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { ElementDisc } from "#app/charts/fourPillars/judgements/ElementDisc.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { Card } from "#app/widgets/Card.tsx";
import { SmallSwitch } from "#app/widgets/choices/SmallSwitch.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import styles from "./WuxingCount.module.css";

interface WuxingCountProps {
  info: ArchiveInfo;
  /** Whether the hidden stems count too. */
  jiCangGan: boolean;
  onChanged?: (jiCangGan: boolean) => void;
}

/** So many characters fill a bar. */
const FULL = 8;

/** 五行数量: how often each element stands in the chart, and how the season treats it. */
export const WuxingCount = observer(function WuxingCount({ info, jiCangGan, onChanged }: WuxingCountProps) {
  const isStill = useContext(InPicture);
  const { wuXing = [], wxxqs = [] } = info;
  if (!wuXing.length) return null;
  return (
    <Card
      title={t("五行数量")}
      tools={
        <SmallSwitch value={jiCangGan} onChanged={onChanged}>
          {t("计藏干")}
        </SmallSwitch>
      }
    >
      <ul className={styles.elements} data-still={isStill}>
        {wuXing.map(({ name, num, cangGanNum, shiShen }) => {
          const count = jiCangGan ? cangGanNum : num;
          const bar = { width: `${(100 * Math.min(count, FULL)) / FULL}%`, background: getWxColor(name) };
          return (
            <li key={name}>
              <ElementDisc element={name} size={20} />
              <span className={styles.track}>
                <span className={styles.bar} style={bar} />
              </span>
              <span className={styles.count}>{t("@count个@name", { count, name: t(shiShen) })}</span>
            </li>
          );
        })}
      </ul>
      {wxxqs.length > 0 && (
        <ul className={styles.seasons}>
          {wxxqs.map((state) => (
            <li key={state} style={{ color: getWxColor(state.charAt(0)) }}>
              {tWords(state)}
            </li>
          ))}
        </ul>
      )}
    </Card>
  );
});
