import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { SimilarBaziItem } from "#contract/baseChart.ts";
import styles from "./SimilarPeople.module.css";

const open = ({ archiveId }: SimilarBaziItem) =>
  locator.get(Navigator).push("/detail", {
    parameters: { archiveId, isMingRen: "true", paiPanEnter: "0", detailEnter: "1" },
  });

/** 八字相似的名人: famous people who share pillars with this chart, and the way to theirs. */
export const SimilarPeople = observer(function SimilarPeople({ people }: { people: readonly SimilarBaziItem[] }) {
  if (!people.length) return null;
  return (
    <section className={styles.card} data-key="similarPeople">
      <h3>{t("八字相似的名人")}</h3>
      <div className={styles.people}>
        {people.map((person) => (
          <button key={person.archiveId} type="button" className={styles.person} onClick={() => open(person)}>
            <b>{person.name}</b>
            <span>{person.desc}</span>
            <span>{person.identity}</span>
          </button>
        ))}
      </div>
    </section>
  );
});
