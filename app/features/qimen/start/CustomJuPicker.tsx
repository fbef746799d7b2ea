import { observer } from "mobx-react-lite";
import { tWords } from "#app/core/i18n/tWords.ts";
import { FilterOptionButton } from "#app/widgets/choices/FilterOptionButton.tsx";
import { CUSTOM_JU } from "#engines/qimen/index.ts";
import styles from "./CustomJuPicker.module.css";

const codes = [...CUSTOM_JU.keys()];

/** The eighteen ju, those of 阳遁 first. */
export const CustomJuPicker = observer(function CustomJuPicker({
  value,
  onChanged,
}: {
  value: number | undefined;
  onChanged: (juShuCode: number) => void;
}) {
  return [codes.slice(0, 9), codes.slice(9)].map((dun) => (
    <div key={dun[0]} className={styles.options}>
      {dun.map((code) => (
        <FilterOptionButton
          key={code}
          label={tWords(CUSTOM_JU.get(code) ?? "")}
          selected={code === value}
          onTap={() => onChanged(code)}
        />
      ))}
    </div>
  ));
});
