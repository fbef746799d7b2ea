import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { LINE_NAMES } from "../lineNames.ts";
import styles from "./BackCountInput.module.css";
import type { LiuyaoIndexPageState } from "./LiuyaoIndexPageState.ts";

const THROWS = [
  text("第一次摇"),
  text("第二次摇"),
  text("第三次摇"),
  text("第四次摇"),
  text("第五次摇"),
  text("第六次摇"),
];

const orders = [
  { label: text("次数正序"), isByThrow: true },
  { label: text("爻位倒序"), isByThrow: false },
];

/** How many of three real coins showed their backs, six times. Throw n is line n from the bottom. */
export const BackCountInput = observer(function BackCountInput({ page }: { page: LiuyaoIndexPageState }) {
  const places = [...THROWS.keys()];
  return (
    <div className={styles.counts}>
      <div className={styles.head}>
        <span>{t("请选择硬币背数")}</span>
        {orders.map(({ label, isByThrow }) => (
          <button
            key={label}
            type="button"
            aria-pressed={isByThrow === page.isByThrow}
            onClick={() => {
              page.isByThrow = isByThrow;
            }}
          >
            {t(label)}
          </button>
        ))}
      </div>
      {(page.isByThrow ? places : places.reverse()).map((place) => (
        <fieldset key={place} className={styles.throw} data-key={`liuyaoBackRow${place}`}>
          <legend>{`${t(THROWS[place] ?? "")} / ${t(LINE_NAMES[place] ?? "")}`}</legend>
          {[0, 1, 2, 3].map((count) => (
            <button
              key={count}
              type="button"
              aria-pressed={count === page.backCounts[place]}
              onClick={() => {
                page.backCounts = page.backCounts.with(place, count);
              }}
            >
              <span>{count}</span>
            </button>
          ))}
        </fieldset>
      ))}
    </div>
  );
});
