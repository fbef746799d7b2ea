import type { ReactNode } from "react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import styles from "./showFilterSheet.module.css";

/** Opens a sheet over the filter panel, as wide as that. The view closes itself with what is chosen. */
export const showFilterSheet = <Result,>(view: ReactNode) =>
  locator
    .get(Navigator)
    .show<Result>(<div className={styles.sheet}>{view}</div>, { kind: "sheet", barrierColor: "transparent" });
