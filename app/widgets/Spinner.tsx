import styles from "./Spinner.module.css";

/** A turning ring in the colour of the text around it. */
export const Spinner = ({ size = 36 }: { size?: number }) => (
  <svg className={styles.spinner} width={size} height={size} viewBox="0 0 36 36" fill="none" aria-hidden>
    <circle cx="18" cy="18" r="16" stroke="currentColor" strokeWidth="3" opacity="0.2" />
    <path d="M18 2A16 16 0 0 1 34 18" stroke="currentColor" strokeWidth="3" strokeLinecap="round" />
  </svg>
);
