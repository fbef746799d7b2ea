import type { Ref } from "react";
import { InputRow } from "./InputRow.tsx";
import styles from "./MobileRow.module.css";

interface MobileRowProps {
  value: string;
  onChange: (value: string) => void;
  hint: string;
  ref?: Ref<HTMLInputElement>;
}

export const MobileRow = (props: MobileRowProps) => (
  <InputRow
    {...props}
    digits
    maxLength={11}
    autoComplete="tel-national"
    before={<span className={styles.country}>+86</span>}
  />
);
