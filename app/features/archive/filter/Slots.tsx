import styles from "./Slots.module.css";

interface Slot {
  key: string;
  /** What the slot is for, as a screen reader says it. */
  name: string;
  /** Empty while nothing is chosen. */
  value: string;
  onTap: () => void;
}

/** Places side by side that each take a value of their own. */
export const Slots = ({ slots }: { slots: readonly Slot[] }) => (
  <div className={styles.slots}>
    {slots.map(({ key, name, value, onTap }) => (
      <button
        key={key}
        type="button"
        className={styles.slot}
        data-key={key}
        data-filled={value !== ""}
        aria-label={`${name} ${value}`.trim()}
        onClick={onTap}
      >
        {value || "+"}
      </button>
    ))}
  </div>
);

/** The names above them. */
export const SlotNames = ({ names }: { names: readonly string[] }) => (
  <div className={styles.slots}>
    {names.map((name) => (
      <b key={name} className={styles.name}>
        {name}
      </b>
    ))}
  </div>
);
