import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";

interface CodeRadioProps<Code extends number> {
  value: Code;
  /** The labels are translated here. */
  options: readonly { readonly value: Code; readonly label: string }[];
  onChanged: (code: Code) => unknown;
}

/** A row of options that stand for codes. */
export const CodeRadio = observer(function CodeRadio<Code extends number>({
  value,
  options,
  onChanged,
}: CodeRadioProps<Code>) {
  return (
    <AppRadio
      value={String(value)}
      options={options.map((option) => ({ value: String(option.value), label: t(option.label) }))}
      onChanged={(chosen) => {
        const option = options.find((each) => String(each.value) === chosen.value);
        return option && onChanged(option.value);
      }}
    />
  );
}) as <Code extends number>(props: CodeRadioProps<Code>) => ReactNode;
