import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useRef } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { CastingFrame } from "../casting/CastingFrame.tsx";
import type { LiuyaoQuestion } from "../casting/LiuyaoQuestion.ts";
import { animate } from "../frames/animate.ts";
import { bubbleScale, OPENING, opacities } from "./breath.ts";
import styles from "./LiuyaoMeditationPage.module.css";
import { LiuyaoMeditationPageState } from "./LiuyaoMeditationPageState.ts";

/** Leads the breath for half a minute, and then to the cast. */
export const LiuyaoMeditationPage = observer(function LiuyaoMeditationPage({ question }: { question: LiuyaoQuestion }) {
  const page = usePageState((open) => new LiuyaoMeditationPageState(open, question));
  const scene = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      animate((elapsed) => {
        page.reach(elapsed / 1000);
        if (scene.current) draw(scene.current, elapsed / 1000);
      }),
    [page],
  );
  return (
    <CastingFrame title={t("起心动念")} action={{ label: t("跳过"), onTap: () => page.goOn() }}>
      <div className={styles.figure}>
        <AppImage src="assets/images/liuyao/ren.png" width="100%" height="100%" />
      </div>
      <div ref={scene} className={styles.scene}>
        {OPENING.map((line, place) => (
          <Line key={line} part={line} top={232 + 46 * place}>
            {t(line)}
          </Line>
        ))}
        <div className={styles.bubble} data-part="breath">
          <AppImage src="assets/images/liuyao/yuanhuan.png" width="100%" height="100%" />
        </div>
        <div aria-live="polite">
          <Line part="breath" top={278}>
            <b>{t(page.words.phase)}</b>
          </Line>
          <Line part="status" top={430}>
            {t(page.words.status)}
          </Line>
        </div>
        <Line part="closing" top={476}>
          {t("起心动念，准备摇卦")}
        </Line>
      </div>
    </CastingFrame>
  );
});

const Line = ({ part, top, children }: { part: string; top: number; children: ReactNode }) => (
  <p data-part={part} style={{ top: `calc(${top} * var(--d))` }}>
    {children}
  </p>
);

function draw(scene: HTMLElement, time: number) {
  const seen = opacities(time);
  for (const part of scene.querySelectorAll<HTMLElement>("[data-part]")) {
    part.style.opacity = String(seen[part.dataset.part ?? ""]);
  }
  const bubble = scene.querySelector<HTMLElement>(`.${styles.bubble}`);
  if (bubble && !platform.reducedMotion) bubble.style.transform = `scale(${bubbleScale(time)})`;
}
