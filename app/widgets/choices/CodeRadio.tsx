import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio, type AppRadioProps } from "./AppRadio.tsx";

/** Codes with their names, in the order in which they are offered. */
export type CodeOptions<Code> = readonly (readonly [code: Code, name: string])[];

interface CodeRadioProps<Code> extends Omit<AppRadioProps, "value" | "options" | "onChanged"> {
  value: Code;
  /** The names are translated here. */
  options: CodeOptions<NoInfer<Code>>;
  /** A choice is taken back when this yields false or fails. */
  onChanged: (code: Code) => unknown;
}

/** A row of options that stand for codes. */
export const CodeRadio = observer(function CodeRadio<Code>(props: CodeRadioProps<Code>) {
  const { value, options, onChanged, ...look } = props;
  return (
    <AppRadio
      {...look}
      value={String(value)}
      options={options.map(([code, name]) => ({ value: String(code), label: t(name) }))}
      onChanged={(chosen) => {
        const option = options.find(([code]) => String(code) === chosen.value);
        return option && onChanged(option[0]);
      }}
    />
  );
}) as <Code>(props: CodeRadioProps<Code>) => ReactNode;
