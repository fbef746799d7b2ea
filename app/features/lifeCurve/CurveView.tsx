import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import type { KxianData } from "#contract/lifeCurve.ts";
import styles from "./CurveView.module.css";
import { CurveCard } from "./curve/CurveCard.tsx";
import { PersonHead } from "./PersonHead.tsx";

interface CurveViewProps {
  person: KxianData;
  /** Somebody else has been chosen. */
  isOld: boolean;
  onSwitch: () => void;
}

/** What is said of the whole life, with the colours of title and card. */
const topics = [
  ["zongHe", text("运势总评"), "filterTabSelectedText", "filterButtonActiveBg"],
  ["shiYe", text("事业方面"), "wuxingWood", "lifeKlineCardBg"],
  ["caiYun", text("财运方面"), "wuxingMetal", "lifeKlineCardBg"],
  ["qingGan", text("情感方面"), "wuxingEarth", "lifeKlineCardBg"],
] as const satisfies readonly (readonly [keyof KxianData, string, ColorKey, ColorKey])[];

/** A life: its years as candles, and what follows from them. */
export const CurveView = observer(function CurveView({ person, isOld, onSwitch }: CurveViewProps) {
  return (
    <div className={styles.page} aria-busy={isOld}>
      <PersonHead person={person} onSwitch={onSwitch} />
      <CurveCard years={person.socreList} />
      <section className={styles.topics}>
        {topics.map(([key, title, color, background]) => (
          <article key={key} style={{ background: `var(--${background})` }}>
            <h3 style={{ color: `var(--${color})` }}>{t(title)}</h3>
            <p>{person[key]}</p>
          </article>
        ))}
      </section>
    </div>
  );
});
