/*
 * Shows fixed groups of stem and branch combinations in a panel of its own and gives the caller
 * the characters they consist of. Choices are a draft inside the panel: the search filter is not
 * touched here, and the caller decides what to do with the result. On confirming, the combinations
 * are broken up into single characters and repeats are dropped.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { FilterSection } from "./FilterSection.tsx";
import { OptionGrid } from "./OptionGrid.tsx";
import styles from "./showGanZhiCombinations.module.css";

/** What stems and branches do together, as people look for it in a chart. */
const COMBINATIONS: Readonly<Record<string, string>> = {
  [text("天干五合")]: "甲己 乙庚 丙辛 丁壬 戊癸",
  [text("地支六合")]: "子丑 寅亥 卯戌 辰酉 巳申 午未",
  [text("地支三会")]: "亥子丑 寅卯辰 巳午未 申酉戌",
  [text("地支三合")]: "申子辰 亥卯未 寅午戌 巳酉丑 辰戌丑未",
  [text("地支六冲")]: "子午 卯酉 辰戌 丑未 寅申 巳亥",
  [text("地支三刑")]: "申寅 寅巳 巳申 戌未 未丑 丑戌 子卯",
  [text("地支六破")]: "子酉 卯午 申巳 寅亥 辰丑 未戌",
  [text("地支六害")]: "子未 丑午 寅巳 申亥 卯辰 酉戌",
};

/** Asks for combinations, and yields their characters, each once; nothing when it is left without a choice. */
export const showGanZhiCombinations = () =>
  locator.get(Navigator).show<readonly string[]>(<Combinations />, { kind: "panel", barrierColor: "transparent" });

const Combinations = observer(function GanZhiCombinations() {
  const page = usePage();
  // Holds whole combinations in the order of tapping, not characters.
  const [chosen, setChosen] = useState<readonly string[]>([]);
  // Goes by the text alone, so a pair listed in two groups, such as 寅亥 or 寅巳, is marked and
  // unmarked in both at once.
  const toggle = (tapped: string) =>
    setChosen(chosen.includes(tapped) ? chosen.filter((each) => each !== tapped) : [...chosen, tapped]);
  // Confirming 子丑 and 申子辰 joins them to "子丑申子辰", and the set leaves 子, 丑, 申, 辰. With nothing
  // chosen the result is an empty array, which differs from the missing value that the cancel
  // button gives. The reset button empties only this draft and keeps the panel open.
  return (
    <section className={styles.panel}>
      <h2 hidden>{t("干支组合")}</h2>
      <div className={styles.groups}>
        {Object.entries(COMBINATIONS).map(([title, combinations]) => (
          <FilterSection key={title} title={t(title)}>
            <OptionGrid options={combinations.split(" ")} columns={3} chosen={chosen} onTap={toggle} />
          </FilterSection>
        ))}
      </div>
      <footer className={styles.footer}>
        <button type="button" data-key="cancel" onClick={() => page.close()}>
          {t("返回")}
        </button>
        <button type="button" data-key="reset" onClick={() => setChosen([])}>
          {t("重置")}
        </button>
        <button type="button" data-key="confirm" onClick={() => page.close([...new Set(chosen.join(""))])}>
          {t("确认")}
        </button>
      </footer>
    </section>
  );
});
