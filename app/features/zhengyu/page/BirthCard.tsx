import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { MASK } from "#app/charts/detail/mask.ts";
import { BaseInfoHeader } from "#app/charts/fourPillars/header/BaseInfoHeader.tsx";
import { t } from "#app/core/i18n/t.ts";
import { StepperUnit } from "#app/widgets/choices/StepperUnit.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { knownPart } from "#contract/birthOf.ts";
import { birthTexts } from "#engines/bazi/index.ts";
import type { ShownWheel } from "../wheel/ShownWheel.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./Steppers.module.css";

/** Whose birth it is; the same one a month, a day or an hour earlier or later can be looked at. */
export const BirthCard = observer(function BirthCard({ tab, shown }: { tab: ZhengyuTabState; shown: ShownWheel }) {
  const { archive, record } = tab;
  const { chart, place, isAnonymous } = shown;
  const isInPicture = useContext(InPicture);
  if (!archive) return null;
  const { name, gender } = archive;
  const { yinli, yangli } = birthTexts(chart);
  const steps = [
    { label: t("@value月", { value: 1 }), hours: 720 },
    { label: t("@value天", { value: 1 }), hours: 24 },
    { label: t("1小时"), hours: 1 },
  ];
  return (
    <BaseInfoHeader
      record={record}
      person={{ name, gender, yinli: knownPart(archive, yinli), yangli: knownPart(archive, yangli) }}
      below={
        <>
          <p>{t("出生地：@place", { place: isAnonymous ? MASK : (place ?? t("未知地")) })}</p>
          {!archive.hourUnknown && !isInPicture && (
            <div className={styles.steppers}>
              {steps.map(({ label, hours }) => (
                <StepperUnit
                  key={hours}
                  label={label}
                  width={95}
                  onMinus={() => tab.stepBirth(-hours)}
                  onPlus={() => tab.stepBirth(hours)}
                />
              ))}
            </div>
          )}
        </>
      }
    />
  );
});
