import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import type { SwipeAction } from "#app/widgets/SwipeRow.tsx";
import styles from "./showArchiveActionMenu.module.css";

const WIDTH = 112;
const EDGE = 8;

/** The actions of a row in a small menu where a finger rests on it. */
export async function showArchiveActionMenu(actions: readonly SwipeAction[], name: string, x: number, y: number) {
  const left = Math.max(EDGE, Math.min(x - WIDTH / 2, innerWidth - WIDTH - EDGE));
  const finger = { getBoundingClientRect: () => new DOMRect(left, y - EDGE, WIDTH, 2 * EDGE) };
  const chosen = await showListBelow(
    finger,
    name,
    actions.map(({ key, label }) => ({
      value: key,
      view: <span className={key === "delete" ? styles.danger : undefined}>{label}</span>,
    })),
  );
  await actions.find(({ key }) => key === chosen)?.onTap();
}
