/*
 * Prints as text where the points of a chart stand: life and body first, then the stars of the
 * birth, then either the stars of the later moment or the longitudes of the birth stars.
 * Everything is read from the tab state and nothing is written back; showsFlow alone decides the
 * last block, and its heading changes along with it.
 */
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { FULL_NAMES, type Spot, type Star } from "#engines/zhengyu/index.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./AspectsTab.module.css";

/** 相位: where life, body and the stars stand. */
export const AspectsTab = observer(function AspectsTab({ tab }: { tab: ZhengyuTabState }) {
  const { chart, flow, showsFlow } = tab;
  // Both are needed even while showsFlow is off and only the birth is printed.
  if (!chart || !flow) return null;
  return (
    <div className={styles.tab}>
      <p className={styles.lifeAndBody}>
        <Fact label={t("立命")}>{inPalaceAndMansion(chart.life)}</Fact>
        <Fact label={t("安身")}>{inPalaceAndMansion(chart.body)}</Fact>
      </p>
      <h3>{t("本命星相")}</h3>
      <Places stars={chart.stars} />
      <h3>{showsFlow ? t("流年星相") : t("星历计算")}</h3>
      {showsFlow ? (
        <Places stars={flow.stars} />
      ) : (
        <ul className={styles.longitudes}>
          {chart.stars.map(({ name, longitude }) => (
            <li key={name}>
              <Fact label={t(FULL_NAMES[name])}>
                {chart.rules.hc === 1 ? t("黄经") : t("赤经")}
                {exact(longitude)}
              </Fact>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
});

/**
 * Degrees count from the start of the mansion and of the palace. They are rounded, not cut, so
 * 29.996 reads 30.00 although the star has not left its palace.
 */
const Places = observer(function Places({ stars }: { stars: readonly Star[] }) {
  return (
    <ul className={styles.places}>
      {stars.map(({ name, mansion, inMansion, palace, inPalace, motion }) => (
        <li key={name}>
          <Fact label={t(name)}>{`${t(mansion)}${inMansion.toFixed(2)}°`}</Fact>
          <span>{`${palace}${inPalace.toFixed(2)}°`}</span>
          <span>{t(motion)}</span>
        </li>
      ))}
    </ul>
  );
});

/**
 * The colon is added here, so labels come without one. The children may be several nodes, as with
 * a longitude and the word before it.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <span>
    <b>{label}：</b>
    {children}
  </span>
);

const inPalaceAndMansion = ({ palace, inPalace, mansion, inMansion }: Spot) =>
  `${palace}${inPalace.toFixed(2)} ${t(mansion)}${inMansion.toFixed(2)}`;

/** To four places, without the zeros that say nothing: 59.148, 120.0. */
const exact = (longitude: number) => longitude.toFixed(4).replace(/(\.\d+?)0+$/, "$1");
