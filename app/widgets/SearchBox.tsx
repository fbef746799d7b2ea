import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "./AppImage.tsx";
import { ClearButton } from "./ClearButton.tsx";
import { LineField } from "./LineField.tsx";
import styles from "./SearchBox.module.css";

interface SearchBoxProps extends Pick<ComponentProps<"input">, "ref" | "onFocus" | "onBlur"> {
  value: string;
  onChanged: (value: string) => void;
  hint: string;
  /** What the cross does beside emptying the field. */
  onClear?: () => void;
  /** Stands at the end of the field. */
  children?: ReactNode;
}

/** A field for what is searched for. Whoever types sees at once what is found, so that Enter only puts the keyboard away. */
export const SearchBox = observer(function SearchBox(props: SearchBoxProps) {
  const { value, onChanged, hint, onClear = () => onChanged(""), children, ...field } = props;
  return (
    <div className={styles.search}>
      <AppImage src="assets/icons/sousuo_icon.png" width={16} height={16} />
      <LineField {...field} label={t("搜索")} hint={hint} value={value} onChanged={onChanged} />
      {value && <ClearButton onClear={onClear} />}
      {children}
    </div>
  );
});
