import { observer } from "mobx-react-lite";
import type { HepanDetailVo } from "#contract/comparison.ts";
import { PersonCard } from "../PersonCard.tsx";
import { questionTitle } from "../questionTitle.ts";
import styles from "./CompositePeople.module.css";

/** The question, and all who are compared. More than two are scrolled sideways. */
export const CompositePeople = observer(function CompositePeople({ composite }: { composite: HepanDetailVo }) {
  const { questionType, archiveList } = composite;
  return (
    <section className={styles.people}>
      <h2>{questionTitle(questionType)}</h2>
      <div className={styles.cards} data-two={archiveList.length === 2}>
        {archiveList.map(({ name, gender, birthday, tianGan, diZhi }, place) => (
          <PersonCard
            // biome-ignore lint/suspicious/noArrayIndexKey: the people of a comparison never change
            key={place}
            name={name}
            gender={gender}
            birth={birthday}
            stems={tianGan}
            branches={diZhi}
          />
        ))}
      </div>
    </section>
  );
});
