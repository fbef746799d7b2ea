import { useEffect, useRef } from "react";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { animate } from "../frames/animate.ts";
import styles from "./CoinField.module.css";
import { type Coin, coinAt, THROW_TIME } from "./coins.ts";

const picture = (isBack: boolean) => (
  <AppImage src={`assets/images/liuyao/${isBack ? "bibei" : "bizheng"}.png`} width="100%" height="100%" />
);

/** Three coins, at rest or in the air. React draws them once a throw; each frame only moves them. */
export function CoinField({ coins, isThrowing }: { coins: readonly Coin[]; isThrowing: boolean }) {
  const field = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const draw = (elapsed: number) => {
      for (const [number, coin] of coins.entries()) {
        const view = field.current?.children[number] as HTMLElement | undefined;
        if (!view) continue;
        const { transform, isTurned } = coinAt(coin, number, Math.min(elapsed, THROW_TIME));
        view.style.transform = transform;
        view.dataset.turned = String(isTurned);
      }
    };
    if (isThrowing && !platform.reducedMotion) return animate(draw);
    draw(THROW_TIME);
  }, [coins, isThrowing]);
  return (
    <div ref={field} className={styles.field} data-key="liuyaoCoinField" aria-hidden>
      {coins.map(({ isBack }, number) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are the same three coins in every throw
        <div key={number} className={styles.coin}>
          <div>{picture(isBack)}</div>
          <div>{picture(!isBack)}</div>
        </div>
      ))}
    </div>
  );
}
