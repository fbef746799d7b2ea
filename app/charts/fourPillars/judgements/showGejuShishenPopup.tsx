import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { COMBINATIONS, PATTERNS } from "#engines/bazi/index.ts";
import { ChoiceText } from "./ChoiceText.tsx";
import { EditorFrame } from "./EditorFrame.tsx";
import { ExplainedChoice } from "./ExplainedChoice.ts";

const kinds = {
  geJu: { title: text("格局"), options: PATTERNS, columns: 4 },
  shiShenZuHe: { title: text("十神组合"), options: COMBINATIONS, columns: 3 },
} as const;

interface GejuShishenPopupProps {
  type: keyof typeof kinds;
  /** What is in force, and what the rules say. */
  value: string;
  defaultValue: string;
  /** Yields whether the choice is kept. Until then it stays in sight. */
  save: (chosen: string) => Promise<boolean>;
}

/** Asks for the pattern of a chart, or for its combination of ten gods. */
export const showGejuShishenPopup = (choice: GejuShishenPopupProps) =>
  locator.get(Navigator).show(<GejuShishenPopup {...choice} />, { kind: "sheet" });

const GejuShishenPopup = observer(function GejuShishenPopup({
  type,
  value,
  defaultValue,
  save,
}: GejuShishenPopupProps) {
  const choice = usePageState(() => {
    const choice = new ExplainedChoice(type, value);
    void choice.load();
    return choice;
  });
  const { title, options, columns } = kinds[type];
  const choose = (name: string) => void choice.choose(name);
  const confirm = async () => !choice.name || save(choice.name);
  return (
    <EditorFrame title={t(title)} onConfirm={confirm} onRestore={() => choose(defaultValue)}>
      <Chips options={options} value={choice.name} onSelect={choose} columns={columns} />
      <ChoiceText choice={choice} />
    </EditorFrame>
  );
});
