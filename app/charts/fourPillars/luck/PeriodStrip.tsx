import { observer } from "mobx-react-lite";
import {
  type CSSProperties,
  type ReactNode,
  type RefObject,
  type UIEvent,
  useContext,
  useLayoutEffect,
  useRef,
} from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { walkRadios } from "#app/widgets/walkRadios.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import { ChuanGongRow } from "../spirits/ChuanGongRow.tsx";
import type { Period } from "./Period.ts";
import { PeriodColumn } from "./PeriodColumn.tsx";
import styles from "./PeriodStrip.module.css";
import { SideLabel } from "./SideLabel.tsx";
import { StripRow } from "./StripRow.tsx";
import { meetingTips, shownMeetings, shownTips } from "./shownMeetings.ts";
import { type LevelName, luckLevel, type StripLevel, stripLevels } from "./stripLevels.ts";
import { XipanTipRow } from "./XipanTipRow.tsx";

export interface PeriodStripProps {
  level: LevelName | "luck";
  periods: readonly Period[];
  selected: number;
  onSelect: (place: number) => void;
  /** A finger lies on a period, and is perhaps about to choose it. */
  onTouch?: (place: number) => void;
  onDoubleTap?: ((place: number) => void) | undefined;
  /** What the selected period has to do with the birth and its luck; by default whom it meets. */
  tips?: readonly XipanRelationTip[];
  onTipTap?: (tip: XipanRelationTip) => void;
  /** The selected period is lit up. */
  isFlashing?: boolean;
  /** The branch from which the year spirits are counted; without it there are none. */
  taiSui?: string | undefined;
  /** Stands at the side in place of the name. */
  title?: ReactNode;
  /** What scrolls with the periods below them, and beside it what it is. */
  below?: ReactNode;
  besideBelow?: ReactNode;
}

/** So many periods fill the strip, unless enlarged text leaves too little room for their years. */
const IN_SIGHT = 10;
const NARROWEST = 28;
/** So many stand before the selected one when the strip opens. */
const BEFORE = 5;

const walk = walkRadios({ ArrowLeft: -1, ArrowRight: 1 });

/** New periods open with the selected one in sight. A tap among them never moves the strip under the finger. */
function useStart(strip: RefObject<HTMLElement | null>, periods: readonly Period[], selected: number) {
  const place = useRef(selected);
  place.current = selected;
  const isAtStart = useRef(true);
  useLayoutEffect(() => {
    const { current } = strip;
    // Most steps need nothing here, and only to ask for the width would lay out the page once more.
    if (!current || (place.current <= BEFORE && isAtStart.current)) return;
    current.scrollLeft = ((place.current - BEFORE) / periods.length) * current.scrollWidth;
  }, [periods, strip]);
  return (event: UIEvent) => {
    isAtStart.current = event.currentTarget.scrollLeft === 0;
  };
}

/** Years, months, days, hours or minutes side by side, one of them selected. */
export const PeriodStrip = observer(function PeriodStrip(props: PeriodStripProps) {
  const { level, periods, selected, onSelect, onTouch, onDoubleTap, onTipTap, isFlashing = false, taiSui } = props;
  const { config } = locator.get(SettingController);
  const { name, stages } = level === "luck" ? luckLevel : (stripLevels[level] as StripLevel);
  const hasStages = config[stages] === 1;
  // A picture cannot be scrolled, so it names only whom the period meets.
  const tips = (useContext(InPicture) ? undefined : props.tips) ?? meetingTips(periods[selected]?.heChongList ?? []);
  const shown = config.showXpTips === 1 ? shownTips(tips, config) : [];
  const marks = Math.max(1, ...periods.map(({ heChongList }) => shownMeetings(heChongList, config).length));
  const width = `max(${(100 * periods.length) / IN_SIGHT}%, ${periods.length * NARROWEST}px)`;
  const strip = useRef<HTMLDivElement>(null);
  const follow = useStart(strip, periods, selected);

  return (
    <section className={styles.card} data-key={level}>
      <div className={styles.rows}>
        <div className={styles.side}>
          {taiSui !== undefined && <SideLabel edge="bottom">{t("串干")}</SideLabel>}
          {props.title || (
            <div className={styles.name}>
              <span>{t(name)}</span>
              {level === "year" && periods.some(({ notes = [] }) => notes.length > 1) && <small>{t("小运")}</small>}
            </div>
          )}
          {taiSui !== undefined && <SideLabel>{t("串支")}</SideLabel>}
          {hasStages && <SideLabel>{t("星运")}</SideLabel>}
          {props.besideBelow}
        </div>
        <div ref={strip} className={styles.strip} onScroll={follow}>
          <div style={{ width, "--marks": marks } as CSSProperties}>
            {taiSui !== undefined && (
              <ChuanGongRow characters={periods.map(({ tianGan }) => tianGan)} taiSui={taiSui} edge="bottom" />
            )}
            <div className={styles.periods} role="radiogroup" aria-label={t(name)} onKeyDown={walk}>
              {periods.map((period, place) => (
                <PeriodColumn
                  // biome-ignore lint/suspicious/noArrayIndexKey: what stands at a place is drawn anew, not made anew
                  key={place}
                  place={place}
                  level={level}
                  period={period}
                  isSelected={place === selected}
                  isFlashing={isFlashing && place === selected}
                  onSelect={onSelect}
                  onTouch={onTouch}
                  onDoubleTap={onDoubleTap}
                />
              ))}
            </div>
            {taiSui !== undefined && <ChuanGongRow characters={periods.map(({ diZhi }) => diZhi)} taiSui={taiSui} />}
            {hasStages && <StripRow cells={periods.map(({ xingYun }) => t(xingYun))} />}
            {props.below}
          </div>
        </div>
      </div>
      {shown.length > 0 && (
        <div className={styles.tips}>
          <SideLabel>{t("提示")}</SideLabel>
          <XipanTipRow tips={shown} onTipTap={onTipTap} />
        </div>
      )}
    </section>
  );
});
