/*
 * Shows the choices for a counting method and reports each change to its parent. It keeps no
 * state: the value comes in as `method`, and a new one shows once the parent has merged the change
 * and passed it back.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { genders } from "#app/records/form/genders.ts";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { TitledChoice } from "#app/widgets/choices/TitledChoice.tsx";
import { LIFE } from "#engines/taiyi/index.ts";
import { algorithms, type ChosenMethod, panStyles } from "./methods.ts";

interface TaiyiMethodFieldsProps {
  method: ChosenMethod;
  /**
   * Gets just the field that changed, so the parent has to spread it over the old method.
   */
  onChanged: (changes: Partial<ChosenMethod>) => void;
}

/** What is counted, and by which school. A life is counted one way for men and the other way for women. */
export const TaiyiMethodFields = observer(function TaiyiMethodFields({ method, onChanged }: TaiyiMethodFieldsProps) {
  // Leaving the LIFE style hides the gender but does not reset it, so it is still there on return.
  const { panStyle, algorithm, gender } = method;
  return (
    <div>
      <TitledChoice title={t("选择盘式")}>
        <CodeRadio value={panStyle} options={panStyles} onChanged={(panStyle) => onChanged({ panStyle })} />
      </TitledChoice>
      {panStyle === LIFE && (
        <TitledChoice title={t("性别")}>
          <CodeRadio value={gender} options={genders} onChanged={(gender) => onChanged({ gender })} />
        </TitledChoice>
      )}
      <TitledChoice title={t("选择算法")}>
        <CodeRadio value={algorithm} options={algorithms} onChanged={(algorithm) => onChanged({ algorithm })} />
      </TitledChoice>
    </div>
  );
});
