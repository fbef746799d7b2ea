import { observer } from "mobx-react-lite";
import { LiuyaoLineStroke } from "#app/charts/liuyao/LiuyaoLineStroke.tsx";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { CastingFrame } from "../casting/CastingFrame.tsx";
import type { LiuyaoQuestion } from "../casting/LiuyaoQuestion.ts";
import { LINE_NAMES } from "../lineNames.ts";
import { CoinField } from "./CoinField.tsx";
import styles from "./LiuyaoShakePage.module.css";
import { LiuyaoShakePageState } from "./LiuyaoShakePageState.ts";

/** Where a hexagram is shaken, line by line. */
export const LiuyaoShakePage = observer(function LiuyaoShakePage({ question }: { question: LiuyaoQuestion }) {
  const page = usePageState((open) => new LiuyaoShakePageState(open, question));
  const { backCounts, countdown } = page;
  return (
    <CastingFrame title={t("摇卦")}>
      <p className={styles.line} aria-live="polite" data-key="liuyaoShakeLineTitle">
        {page.isComplete ? t("打卦完成") : t(LINE_NAMES[backCounts.length] ?? "")}
      </p>
      <button
        type="button"
        className={styles.prompt}
        data-key="liuyaoShakeTrigger"
        disabled={!page.canThrow}
        onClick={() => page.shake()}
      >
        <AppImage src="assets/images/liuyao/yaoyiyao.png" width="100%" height="100%" />
        <span>{t("摇动手机，或轻点此处")}</span>
      </button>
      <CoinField coins={page.coins} isThrowing={page.isThrowing} />
      <ol className={styles.results} reversed>
        {LINE_NAMES.map((name, place) => <Result key={name} name={name} backs={backCounts[place]} />).reverse()}
      </ol>
      <button
        type="button"
        className={styles.save}
        data-key="liuyaoShakeSave"
        disabled={!page.canSave}
        onClick={() => page.save()}
      >
        {countdown === undefined ? t("起卦") : t("起卦倒计时", { seconds: countdown })}
      </button>
    </CastingFrame>
  );
});

/** A thrown line: an odd number of backs is yang, three or none make it move. */
const Result = observer(function Result({ name, backs }: { name: string; backs: number | undefined }) {
  if (backs === undefined)
    return (
      <li className={styles.coming}>
        <span>{t(name)}</span>
      </li>
    );
  const isYang = backs % 2 === 1;
  const isMoving = backs % 3 === 0;
  return (
    <li data-key={`liuyaoShakeResult-${name}`}>
      <span>{t(name)}</span>
      <span className={styles.bar} role="img" aria-label={isYang ? t("阳爻") : t("阴爻")}>
        <LiuyaoLineStroke yang={isYang} color="var(--liuyaoShakeAccent)" gap={12} />
      </span>
      {isMoving && (
        <span className={styles.mark} role="img" aria-label={t("动")}>
          <AppImage src={`assets/icons/liuyao/${isYang ? "circle" : "cross"}.png`} width="100%" height="100%" />
        </span>
      )}
    </li>
  );
});
