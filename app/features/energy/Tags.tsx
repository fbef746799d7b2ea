import { showLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { DiscoveryTagModel } from "#contract/almanac.ts";
import styles from "./Tags.module.css";

/** Words about a day. Those with an explanation show it at a tap. */
export function Tags({ tags }: { tags: readonly DiscoveryTagModel[] }) {
  if (tags.length === 0) return null;
  return (
    <div className={styles.tags}>
      {tags.map(({ tag, detail }) => (
        <Tappable
          key={tag}
          data-tag={tag}
          onTap={detail.trim() ? () => void showLearnTipDialog(tag, detail) : undefined}
        >
          {tag}
        </Tappable>
      ))}
    </div>
  );
}
