import type { ReactNode } from "react";
import styles from "./AccountForm.module.css";

/** Rows to fill in, one below the other, that the keyboard's enter key sends too. */
export const AccountForm = ({ children, onSubmit }: { children: ReactNode; onSubmit: () => unknown }) => (
  <form
    className={styles.form}
    onSubmit={(event) => {
      event.preventDefault();
      void onSubmit();
    }}
  >
    {children}
  </form>
);
