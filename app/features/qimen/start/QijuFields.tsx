import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { type CodeOptions, CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { TitledChoice } from "#app/widgets/choices/TitledChoice.tsx";
import type { QijuChoice } from "#engines/qimen/index.ts";
import { paipanOptions } from "./qijuOptions.ts";

interface Choice<Type> {
  qijuType: Type;
  paipanMethod: QijuChoice["paipanMethod"];
}

interface QijuFieldsProps<Type extends number> {
  options: CodeOptions<Type>;
  choice: Readonly<Choice<Type>>;
  onChanged: (changes: Partial<Choice<Type>>) => void;
  /** What the way to find the ju asks for beside. */
  children?: ReactNode;
}

/** How the ju of a chart is found, and on which plate it is laid out. */
export const QijuFields = observer(function QijuFields<Type extends number>(props: QijuFieldsProps<Type>) {
  const { options, choice, onChanged, children } = props;
  return (
    <div>
      <TitledChoice title={t("起局方式")}>
        <CodeRadio value={choice.qijuType} options={options} onChanged={(qijuType) => onChanged({ qijuType })} />
        {children}
      </TitledChoice>
      <TitledChoice title={t("排盘方式")}>
        <CodeRadio
          value={choice.paipanMethod}
          options={paipanOptions}
          onChanged={(paipanMethod) => onChanged({ paipanMethod })}
        />
      </TitledChoice>
    </div>
  );
}) as <Type extends number>(props: QijuFieldsProps<Type>) => ReactNode;
