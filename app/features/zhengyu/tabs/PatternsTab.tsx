/*
 * Lists the good and the bad patterns of a chart in two sections built alike, and opens a dialog
 * with the condition of the one that is tapped. The names come from the chart, while the
 * conditions come from fixed tables of the engine, so the two meet only through the name.
 */
import { observer } from "mobx-react-lite";
import { showLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { BAD_PATTERNS, GOOD_PATTERNS } from "#engines/zhengyu/index.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./PatternsTab.module.css";

/** 星格: the patterns that the stars of a birth make. A tap tells when one holds. */
export const PatternsTab = observer(function PatternsTab({ tab }: { tab: ZhengyuTabState }) {
  const { chart } = tab;
  if (!chart) return null;
  const { good, bad } = chart.patterns;
  return (
    <div className={styles.tab}>
      <Patterns title={t("政余喜格")} names={good} conditions={GOOD_PATTERNS} />
      <Patterns title={t("政余忌格")} names={bad} conditions={BAD_PATTERNS} />
    </div>
  );
});

interface PatternsProps {
  title: string;
  names: readonly string[];
  /**
   * Keyed by the name as the engine writes it, before translation.
   */
  conditions: Readonly<Record<string, string>>;
}

const Patterns = observer(function Patterns({ title, names, conditions }: PatternsProps) {
  // The lookup uses the raw name, and only what is shown goes through t; a translated name would
  // miss its entry. The title arrives translated already.
  const explain = (name: string) =>
    showLearnTipDialog(title, `<h3>${t(name)}</h3><p>${t(conditions[name] ?? "")}。</p>`);
  // With no names the section still shows its title.
  return (
    <section>
      <h3>{title}</h3>
      <div className={styles.names}>
        {names.map((name) => (
          <Tappable key={name} className={styles.name} onTap={() => void explain(name)}>
            {t(name)}
          </Tappable>
        ))}
      </div>
    </section>
  );
});
