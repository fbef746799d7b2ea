import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { PageScaffold } from "../frame/PageScaffold.tsx";
import styles from "./ChoicePage.module.css";
import { ChoiceRow } from "./ChoiceRow.tsx";
import { useClosingChoice } from "./useClosingChoice.ts";

export interface Choice<Value> {
  value: Value;
  label: string;
  /** Stands before the label. */
  sign?: ReactNode;
}

interface ChoicePageProps<Value> {
  title: string;
  choices: readonly Choice<Value>[];
  /** Asked for while the page is drawn, so that the mark follows it. */
  chosen: () => Value;
  /** The page closes when this answers true, and can be used again otherwise. */
  onChoose: (value: Value) => Promise<boolean>;
}

/** Offers a few values in a list and closes with the one that was tapped. The texts are translated here. */
export const ChoicePage = observer(function ChoicePage<Value extends string | number>({
  title,
  choices,
  chosen,
  onChoose,
}: ChoicePageProps<Value>) {
  const choose = useClosingChoice(chosen, onChoose);
  return (
    <PageScaffold title={t(title)}>
      <div className={styles.list}>
        {choices.map(({ value, label, sign }) => (
          <ChoiceRow key={value} name={value} isChosen={value === chosen()} onTap={() => choose(value)} sign={sign}>
            <b>{t(label)}</b>
          </ChoiceRow>
        ))}
      </div>
    </PageScaffold>
  );
}) as <Value extends string | number>(props: ChoicePageProps<Value>) => ReactNode;
