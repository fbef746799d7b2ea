import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import styles from "./showListBelow.module.css";

interface Choice<Value> {
  value: Value;
  view: ReactNode;
}

/**
 * Offers a few choices in a small list below a field and as wide as it; above it where there is no room. Yields
 * nothing when it is closed in any other way than by a choice.
 */
export function showListBelow<Value extends string>(
  field: Pick<Element, "getBoundingClientRect">,
  label: string,
  choices: readonly Choice<Value>[],
) {
  const list = <List place={field.getBoundingClientRect()} label={label} choices={choices} />;
  return locator.get(Navigator).show<Value>(list, { kind: "bare", barrierColor: "transparent" });
}

const ROW = 40;
const ARROW = 6;
/** More than so many rows scroll. */
const MOST_ROWS = 6;

const List = observer(function ListBelow<Value extends string>({
  place: { left, top, bottom, width },
  label,
  choices,
}: {
  place: DOMRect;
  label: string;
  choices: readonly Choice<Value>[];
}) {
  const page = usePage();
  const height = ROW * Math.min(choices.length, MOST_ROWS);
  const isBelow = bottom + ARROW + height <= innerHeight;
  const edge = isBelow ? { top: bottom } : { bottom: innerHeight - top };
  return (
    <div className={styles.list} data-below={isBelow} style={{ left, width, ...edge }} role="dialog" aria-label={label}>
      <ul style={{ maxHeight: height }}>
        {choices.map(({ value, view }) => (
          <li key={value}>
            <button type="button" data-key={value} onClick={() => page.close(value)}>
              {view}
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
});
