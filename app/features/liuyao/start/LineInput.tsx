import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import { LiuyaoLineType } from "#engines/liuyao/index.ts";
import { LINE_NAMES } from "../lineNames.ts";
import styles from "./LineInput.module.css";
import type { LiuyaoIndexPageState } from "./LiuyaoIndexPageState.ts";
import { LiuyaoLinePreview } from "./LiuyaoLinePreview.tsx";

const choices = (Object.keys(LiuyaoLineType) as LiuyaoLineType[]).map((line) => ({
  value: line,
  view: <LiuyaoLinePreview line={line} />,
}));

/** Six lines that the user sets one by one, the top one first. */
export const LineInput = observer(function LineInput({ page }: { page: LiuyaoIndexPageState }) {
  return (
    <div className={styles.lines}>
      {[5, 4, 3, 2, 1, 0].map((place) => (
        <LiuyaoLineSelector
          key={place}
          label={t(LINE_NAMES[place] ?? "")}
          value={page.lines[place] ?? "youngYang"}
          onChanged={(line) => {
            page.lines = page.lines.with(place, line);
          }}
        />
      ))}
    </div>
  );
});

interface LiuyaoLineSelectorProps {
  label: string;
  value: LiuyaoLineType;
  onChanged: (line: LiuyaoLineType) => void;
}

const LiuyaoLineSelector = observer(function LiuyaoLineSelector({ label, value, onChanged }: LiuyaoLineSelectorProps) {
  const choose = async (field: Element) => {
    const line = await showListBelow(field, label, choices);
    if (line) onChanged(line);
  };
  return (
    <div className={styles.line}>
      <b className={styles.label}>{label}</b>
      <button
        type="button"
        className={styles.value}
        aria-label={`${label} ${t(LiuyaoLineType[value].label)}`}
        onClick={({ currentTarget }) => choose(currentTarget)}
      >
        <LiuyaoLinePreview line={value} />
        <AppImage src="assets/icons/xialahui_icon.png" width={14} height={14} />
      </button>
    </div>
  );
});
