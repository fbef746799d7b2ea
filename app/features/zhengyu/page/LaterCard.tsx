import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { StepperUnit } from "#app/widgets/choices/StepperUnit.tsx";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import { clockText } from "#engines/bazi/index.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./LaterCard.module.css";
import steppers from "./Steppers.module.css";

/** The later moment that lies over the birth. */
export const LaterCard = observer(function LaterCard({ tab }: { tab: ZhengyuTabState }) {
  const isInPicture = useContext(InPicture);
  const steps = [
    { label: t("@value年", { value: 10 }), step: { years: 10 } },
    { label: t("@value年", { value: 1 }), step: { years: 1 } },
    { label: t("@value月", { value: 1 }), step: { days: 30 } },
    { label: t("@value天", { value: 1 }), step: { days: 1 } },
  ];
  const back = ({ years = 0, days = 0 }: { years?: number; days?: number }) => ({ years: -years, days: -days });
  return (
    <section className={styles.card}>
      <Tappable className={styles.moment} onTap={() => tab.pickLater()}>
        {t("流年：@value", { value: clockText(tab.laterMoment).slice(0, 10) })}
        {!isInPicture && <AppImage src="assets/icons/right_icon.png" width={13} height={13} />}
      </Tappable>
      {!isInPicture && (
        <div className={steppers.steppers}>
          {steps.map(({ label, step }) => (
            <StepperUnit
              key={label}
              label={label}
              width={80}
              onMinus={() => tab.stepLater(back(step))}
              onPlus={() => tab.stepLater(step)}
            />
          ))}
        </div>
      )}
    </section>
  );
});
