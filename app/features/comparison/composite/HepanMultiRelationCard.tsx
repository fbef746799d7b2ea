/*
 * Shows one dimension for several people as columns, and sorts its relations by where they can be
 * drawn. One between two neighbours is written in the gap between their columns, and the rest go
 * to GanZhiRelationLines. The written names are hidden from screen readers, so Unseen repeats all
 * relations as text.
 */
import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { GanZhiRelationLines } from "#app/charts/fourPillars/lines/GanZhiRelationLines.tsx";
import { RelationName } from "#app/charts/fourPillars/lines/RelationName.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { Unseen } from "#app/widgets/Unseen.tsx";
import type { HepanRelation, HepanRelationVo } from "#contract/comparison.ts";
import styles from "./HepanMultiRelationCard.module.css";
import { Sign } from "./Sign.tsx";

interface HepanMultiRelationCardProps {
  title: string;
  names: readonly string[];
  /**
   * Both lists speak of people by place: textList has a text for each, and an indexList holds
   * indexes into names.
   */
  comparison: HepanRelation;
}

/** One dimension for more than two people, a column each, with what joins them. */
export const HepanMultiRelationCard = observer(function HepanMultiRelationCard({
  title,
  names,
  comparison: { textList, relationVoList },
}: HepanMultiRelationCardProps) {
  // With three names, indexList [0, 1] has right = 1 and stands at 33.3%, the edge between the
  // first two columns. At most one relation is kept for each pair, so right can serve as the key.
  const between = betweenNeighbours(relationVoList);
  // Compares by identity, which works because filter hands back the same objects. Left here are
  // [0, 2], [0, 1, 2] and a second [0, 1].
  const others = relationVoList.filter((relation) => !between.includes(relation));
  return (
    <section className={styles.card}>
      <h3>{t(title)}</h3>
      <div className={styles.people} style={{ "--columns": names.length } as CSSProperties}>
        {names.map((name, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two people may have the same name
          <div key={place} className={styles.person}>
            <b>{name}</b>
            <span>
              <Sign text={textList[place]} />
            </span>
          </div>
        ))}
        {between.map(({ relation, indexList: [, right = 0] }) => (
          <div key={right} className={styles.between} style={{ left: `${(100 * right) / names.length}%` }} aria-hidden>
            <RelationName relation={relation} place={{ left: "50%" }} />
          </div>
        ))}
      </div>
      <GanZhiRelationLines
        relations={others.map((each) => ({ ...each, heErBuHua: 0 }))}
        columns={names.length}
        direction="top"
        heErBuHuaType={1}
      />
      <Unseen>
        {relationVoList
          .map(({ relation, indexList }) => `${tWords(relation)}：${indexList.map((place) => names[place]).join("、")}`)
          .join("；")}
      </Unseen>
    </section>
  );
});

/** The first relation of each two who stand side by side has room between them. */
const betweenNeighbours = (relations: readonly HepanRelationVo[]) =>
  relations.filter(
    ({ indexList: [a = 0, b = 0, ...more] }, line) =>
      b === a + 1 && !more.length && relations.findIndex(({ indexList }) => `${indexList}` === `${[a, b]}`) === line,
  );
