import type { ReactNode } from "react";
import styles from "./Loaded.module.css";
import { RetryWidget } from "./RetryWidget.tsx";
import { Spinner } from "./Spinner.tsx";

interface LoadedProps {
  state: "loading" | "failed" | "ready";
  onRetry: () => void;
  children: ReactNode;
}

/** What can be shown only when it is there, such as the form of a stored record. */
export function Loaded({ state, onRetry, children }: LoadedProps) {
  if (state === "ready") return children;
  if (state === "failed") return <RetryWidget onRetry={onRetry} />;
  return <Loading />;
}

/** In the middle of the place of what is on its way. */
export const Loading = () => (
  <div className={styles.loading}>
    <Spinner />
  </div>
);
