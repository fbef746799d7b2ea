import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Painted } from "#app/widgets/drawing/Painted.tsx";
import { tabsOf } from "../tabs/tabs.ts";
import { paintMarks } from "../wheel/paintMarks.ts";
import { panelOf } from "../wheel/panel.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { BirthCard } from "./BirthCard.tsx";
import { LaterCard } from "./LaterCard.tsx";
import styles from "./ZhengyuPicture.module.css";

/** The wheel as it is sent to others, with the tab that was in sight. */
export const ZhengyuPicture = observer(function ZhengyuPicture({ tab }: { tab: ZhengyuTabState }) {
  const { shownWheel: shown } = tab;
  const inSight = tabsOf(tab)[tab.tabIndex];
  if (!shown || !inSight) return null;
  const { title, View } = inSight;
  return (
    <>
      <div className={styles.wheel}>
        <Painted paint={paintMarks} input={[...tab.marks, ...panelOf(shown, undefined)]} />
      </div>
      <BirthCard tab={tab} shown={shown} />
      {tab.showsFlow && <LaterCard tab={tab} />}
      <section className={styles.words}>
        <h3>{t(title)}</h3>
        <View tab={tab} />
      </section>
    </>
  );
});
