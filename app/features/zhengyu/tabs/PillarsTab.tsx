/*
 * Sets out the calendar facts of a birth and below them its periods of luck, all taken from the
 * wheel that is shown at present. An unknown hour and an anonymous record each change what may be
 * printed.
 */
import { observer } from "mobx-react-lite";
import { MASK } from "#app/charts/detail/mask.ts";
import { t } from "#app/core/i18n/t.ts";
import { clockText } from "#engines/bazi/index.ts";
import { voidAndSolid } from "../voidAndSolid.ts";
import { isAlive, pillarsOf } from "../wheel/ShownWheel.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { childhoodText } from "./childhoodText.ts";
import styles from "./PillarsTab.module.css";

/** So many periods of luck are shown, or as many as somebody has lived to see. */
const PERIODS = 9;

/** 四柱: what the calendar says of the birth, and its luck in periods of ten years. */
export const PillarsTab = observer(function PillarsTab({ tab }: { tab: ZhengyuTabState }) {
  const { shownWheel: shown } = tab;
  if (!shown) return null;
  const { chart, flow, hourUnknown, ruleOfItsOwn } = shown;
  const { terms, child, luck, gender } = chart;
  const pillars = pillarsOf(shown);
  const { solid, empty } = voidAndSolid(pillars);
  // Hides the times of the solar terms and the end of childhood, from which the date of birth
  // could be worked out.
  const isHidden = tab.record.isAnonymous;
  // Counts the periods begun by the age of the later moment. With periods from the ages 4, 14 and
  // so on, an age of 96 gives 10, so ten are listed instead of nine; for somebody no longer alive
  // it is 0 and nine remain. As the list is cut from its front, the periods have to stand in order
  // of age.
  const lived = isAlive(shown) ? luck.filter(({ age }) => age <= flow.age).length : 0;
  // The slices rely on clockText having a fixed layout: slice(5) drops its first five characters,
  // and slice(0, 10) keeps its first ten.
  return (
    <>
      <div className={styles.facts}>
        <dl>
          <Fact label={t("节气")}>
            {isHidden ? MASK : terms.map(({ name, time }) => `${t(name)}${clockText(time).slice(5)}`).join(" ")}
          </Fact>
        </dl>
        <dl>
          <Fact label={gender === 0 ? t("乾造") : t("坤造")}>
            {[...pillars, ...(hourUnknown ? [t("时辰不详")] : [])].join(" ")}
          </Fact>
          {ruleOfItsOwn && <p className={styles.rule}>{t("@rule，与八字不同", { rule: ruleOfItsOwn })}</p>}
        </dl>
        <dl>
          <Fact label={t("童限")}>{childhoodText(child.years, hourUnknown)}</Fact>
          {/* Half a day more or less makes two months here. */}
          {!hourUnknown && <Fact label={t("出限")}>{isHidden ? MASK : clockText(child.end).slice(0, 10)}</Fact>}
        </dl>
        <dl>
          <Fact label={t("实宫")}>{solid.join("")}</Fact>
          <Fact label={t("虚宫")}>{empty.join("")}</Fact>
        </dl>
      </div>
      <ol className={styles.luck}>
        {luck.slice(0, Math.max(PERIODS, lived)).map(({ pillar, year, age }) => (
          <li key={year}>
            <b>{year}</b>
            <span>{t("@n岁", { n: age })}</span>
            <span>{pillar.getName()}</span>
          </li>
        ))}
      </ol>
    </>
  );
});

/**
 * Makes a dt and a dd, so it has to stand inside a dl.
 */
const Fact = ({ label, children }: { label: string; children: string }) => (
  <div className={styles.fact}>
    <dt>{label}：</dt>
    <dd>{children}</dd>
  </div>
);
