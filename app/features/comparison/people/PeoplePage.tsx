/*
 * Lets the user gather people and then start a composite or charts side by side. One page serves
 * both: the twin supplies the texts, and its kind decides whether questions are offered. The state
 * owns the selection, and the tiles and buttons only call its methods, so what is drawn follows
 * from people, awaited and hasRoom. While people are still awaited, a skeleton of a tile's height
 * holds the room of each.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Card } from "#app/widgets/Card.tsx";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import type { Archive } from "#contract/archive.ts";
import { PersonCard } from "../PersonCard.tsx";
import type { Twin } from "../twins.ts";
import styles from "./PeoplePage.module.css";
import { PeoplePageState } from "./PeoplePageState.ts";

interface PeoplePageProps {
  /**
   * Decides what is being started; the question card appears for the kind "hepan" only.
   */
  twin: Twin;
  /** What a link chooses: ids joined by ",". */
  archiveIds: string;
  /**
   * The text of a question, not an index, so it doesn't depend on the order in which questions are
   * listed.
   */
  questionType: string;
}

/** Chooses two to six people for a composite or for charts side by side. */
export const PeoplePage = observer(function PeoplePage({ twin, archiveIds, questionType }: PeoplePageProps) {
  // The texts from the link are handed on unchecked, because the state sorts out which ids and
  // which question can be used.
  const state = usePageState((page) => new PeoplePageState(page, twin, archiveIds, questionType));
  return (
    <PageScaffold
      title={t(twin.title)}
      rightText={t("记录")}
      rightIcon="history"
      onRightTap={() => state.openRecords()}
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      <div className={styles.page}>
        <div className={styles.choices}>
          {twin.kind === "hepan" && (
            <Card title={t("选择想要合盘的问题类型")}>
              <Chips
                options={state.questions}
                value={state.question}
                onSelect={(question) => state.choose(question)}
                columns={4}
                look="tile"
              />
            </Card>
          )}
          <Card title={t(twin.peopleTitle)}>
            <div className={styles.people}>
              {state.people.map((person) => (
                <PersonTile key={person.id} person={person} state={state} />
              ))}
              {Array.from({ length: state.awaited }, (_, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
                <SkeletonLoader key={place} height={TILE} borderRadius={12} />
              ))}
              {state.hasRoom && (
                <button type="button" className={styles.add} data-key="add" onClick={() => state.add()}>
                  <AppImage src="assets/icons/xinjian_icon.png" width={40} height={40} />
                  {t("添加档案")}
                </button>
              )}
            </div>
          </Card>
        </div>
        <footer className={styles.start}>
          <WideButton onTap={() => state.start()}>{t(twin.startText)}</WideButton>
        </footer>
      </div>
    </PageScaffold>
  );
});

/** As high as a card with somebody in it. */
const TILE = 136;

/**
 * Both tools pass the person itself to the state. With a person, add puts somebody else in their
 * place; without one, as the add button calls it, it appends.
 */
const PersonTile = observer(function PersonTile({ person, state }: { person: Archive; state: PeoplePageState }) {
  const { name, gender, yinli, tianGan, diZhi, hourUnknown } = person;
  // With an unknown hour the fourth pillar is left out: of 甲乙丙丁 the card gets 甲, 乙 and 丙. Stems
  // and branches are cut alike, so they stay in pairs.
  const known = hourUnknown ? 3 : 4;
  // The hour stands among the pillars.
  const [birth = ""] = yinli.split(" ");
  return (
    <PersonCard
      name={name}
      gender={gender}
      birth={t("农历：@birth", { birth: tWords(birth) })}
      stems={[...tianGan].slice(0, known)}
      branches={[...diZhi].slice(0, known)}
    >
      <div className={styles.tools}>
        <button type="button" aria-label={`${t("替换")} ${name}`} onClick={() => state.add(person)}>
          <AppImage src="assets/images/hepan/hepantihuan_icon.png" width={16} height={16} />
        </button>
        <button type="button" aria-label={`${t("移除")} ${name}`} onClick={() => state.remove(person)}>
          <AppImage src="assets/images/hepan/hepanshanchu_icon.png" width={16} height={16} />
        </button>
      </div>
    </PersonCard>
  );
});
