import type { CSSProperties } from "react";
import styles from "./SkeletonLoader.module.css";

interface SkeletonLoaderProps {
  /** As wide as the place allows when it is not given. */
  width?: number | string;
  height?: number | string;
  borderRadius: number;
  margin?: CSSProperties["margin"];
  baseColor?: string;
  highlightColor?: string;
}

/** A block in the shape of what is still loading, with a light band that sweeps across it. */
export const SkeletonLoader = ({ baseColor, highlightColor, ...box }: SkeletonLoaderProps) => (
  <div
    className={styles.block}
    style={{ ...box, "--base": baseColor, "--highlight": highlightColor } as CSSProperties}
    aria-hidden
  />
);
