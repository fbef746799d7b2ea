import { observer } from "mobx-react-lite";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";
import type { LiuyaoChartLine } from "#engines/liuyao/index.ts";
import { LINE_NAMES } from "../lineNames.ts";
import { GanZhi } from "./GanZhi.tsx";
import { LineAnnotation } from "./LineAnnotation.tsx";
import styles from "./LiuyaoLines.module.css";
import { Term } from "./Term.tsx";

interface LiuyaoLinesProps {
  /** The bottom line first. */
  lines: readonly LiuyaoChartLine[];
  settings: LiuyaoSettings;
}

const headings = [
  text("六神"),
  text("伏神六亲"),
  text("伏神干支"),
  text("六亲"),
  text("干支"),
  text("本卦"),
  text("世应"),
  text("动爻"),
  text("变卦"),
  text("变卦六亲"),
  text("变卦干支"),
];

/** The six lines of both hexagrams, the top line first. Screen readers hear in words what the bars draw. */
export const LiuyaoLines = observer(function LiuyaoLines({ lines, settings }: LiuyaoLinesProps) {
  return (
    <div className={styles.frame} data-detailed={settings.mode === 1} style={{ height: heightOf(settings) }}>
      <table className={styles.lines}>
        <thead>
          <tr>
            {headings.map((heading) => (
              <th key={heading} scope="col" aria-label={t(heading)} />
            ))}
          </tr>
        </thead>
        <tbody>
          {lines.toReversed().map((line) => (
            <Line key={line.position} line={line} settings={settings} />
          ))}
        </tbody>
      </table>
    </div>
  );
});

/** The last line needs less room than the others unless something follows. */
function heightOf({ mode, showRelation, showMonth, showDay, showMeihua }: LiuyaoSettings): number {
  const isDetailed = mode === 1;
  const isAnnotated = showRelation + showMonth + showDay > 0;
  if (!isDetailed && !isAnnotated) return 191;
  if (showMeihua) return 212;
  return (isAnnotated ? 203 : 191) + (isDetailed ? 1 : 0);
}

const Line = observer(function Line({ line, settings }: { line: LiuyaoChartLine; settings: LiuyaoSettings }) {
  const { position, spirit, relative, hiddenRelative, changedRelative, worldMark, isYang, isMoving } = line;
  return (
    <tr aria-label={t(LINE_NAMES[position - 1] ?? "")} data-key={`liuyaoLine-${position}`}>
      <td>
        <Term kind="spirit" spirit={spirit} relative={relative} isColored={settings.spiritColor === 1} />
      </td>
      <td>{hiddenRelative && <Term kind="relative" spirit={spirit} relative={hiddenRelative} />}</td>
      <td>{hiddenRelative && <GanZhi stem={line.hiddenStem} branch={line.hiddenBranch} settings={settings} />}</td>
      <td>
        <Term kind="relative" spirit={spirit} relative={relative} />
        <LineAnnotation line={line} settings={settings} />
      </td>
      <td>
        <GanZhi stem={line.stem} branch={line.branch} settings={settings} />
      </td>
      <td>
        <Stroke isYang={isYang} />
      </td>
      <td>{t(worldMark)}</td>
      <td className={styles.moving}>
        {isMoving && (
          <span role="img" aria-label={t("动")}>
            <AppImage src={`assets/icons/liuyao/${isYang ? "circle" : "cross"}.png`} width="100%" height="100%" />
          </span>
        )}
      </td>
      <td>
        <Stroke isYang={line.changedIsYang} />
      </td>
      <td>
        <Term kind="relative" spirit={spirit} relative={changedRelative} />
      </td>
      <td>
        <GanZhi stem={line.changedStem} branch={line.changedBranch} settings={settings} />
      </td>
    </tr>
  );
});

const Stroke = observer(function Stroke({ isYang }: { isYang: boolean }) {
  return (
    <span className={styles.stroke} role="img" aria-label={isYang ? t("阳爻") : t("阴爻")}>
      <LiuyaoLineStroke yang={isYang} color="var(--textPrimary)" gap={6} />
    </span>
  );
});
