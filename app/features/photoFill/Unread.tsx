import { observer } from "mobx-react-lite";
import type { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";
import styles from "./Unread.module.css";

/** Says that there is more in the picture than was read. */
export const Unread = observer(function Unread({ page: { note } }: { page: PhotoFillConfirmPageState }) {
  return note && <p className={styles.unread}>{note}</p>;
});
