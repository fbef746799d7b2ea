import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import type { NoteBoardResponse } from "#contract/lifeYears.ts";
import styles from "./NotePillars.module.css";

type NotePillarsProps = Pick<NoteBoardResponse, "ganList" | "zhiList">;

/** Stems and branches of the birth, in the order in which its reader has them. */
export const NotePillars = observer(function NotePillars({ ganList, zhiList }: NotePillarsProps) {
  return (
    <dl className={styles.card}>
      <Line label={t("天干")} characters={ganList} />
      <Line label={t("地支")} characters={zhiList} />
    </dl>
  );
});

const Line = observer(function Line({ label, characters }: { label: string; characters: readonly string[] }) {
  return (
    <div className={styles.line}>
      <dt>{label}</dt>
      {characters.map((character, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: characters repeat
        <dd key={place} style={{ color: getGanZhiColor(character) }}>
          {character}
        </dd>
      ))}
    </div>
  );
});
