import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { USE_RELATIVES } from "#engines/liuyao/index.ts";
import { FoldLabel } from "./FoldLabel.tsx";
import { GrowthRow } from "./GrowthRow.tsx";
import type { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";
import styles from "./UseSpiritRow.module.css";

/** Which relative stands for the matter asked about, and through which stages its element goes. */
export const UseSpiritRow = observer(function UseSpiritRow({ page }: { page: LiuyaoDetailPageState }) {
  return (
    <div className={styles.useSpirit}>
      <div className={styles.row}>
        <FoldLabel
          label={t("用神")}
          isOpen={page.isGrowthOpen}
          onTap={() => {
            page.isGrowthOpen = !page.isGrowthOpen;
          }}
        />
        <div className={styles.choices}>
          {USE_RELATIVES.map((relative) => (
            <Tappable
              key={relative}
              className={styles.choice}
              data-key={`liuyaoYongShenChoice-${relative}`}
              isPressed={relative === page.useRelative}
              onTap={() => {
                page.useRelative = relative;
              }}
            >
              <span>{t(relative)}</span>
            </Tappable>
          ))}
        </div>
      </div>
      {page.isGrowthOpen && <GrowthRow page={page} />}
    </div>
  );
});
