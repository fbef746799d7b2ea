/*
 * Shows the comparison with the given id: the chart systems as navigation, the people as tabs, and
 * the charts below. Which system and which person are chosen is kept in ChartsPageState; the
 * controls report a choice to it and draw what it then holds. The page and its two inner
 * components observe that one state, so each is redrawn for what it reads.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { chartSystems, type Mode, modes, SystemChartView } from "#app/features/detail/index.ts";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import styles from "./ChartsPage.module.css";
import { ChartsPageState } from "./ChartsPageState.ts";

/** The charts of several people one after another, in any system. */
export const ChartsPage = observer(function ChartsPage({ id }: { id: string }) {
  const state = usePageState((page) => new ChartsPageState(page, id));
  // A failure counts before people: with hasFailed set, a plain title replaces the navigation and
  // Loaded is told "failed", even if people are there.
  const { people, hasFailed, mode } = state;
  return (
    <PageScaffold
      {...(hasFailed
        ? { title: t("多盘对比") }
        : {
            navOptions: modes.map((id) => ({ id, value: t(chartSystems[id].name) })),
            selectedNavId: mode,
            // The options are built from modes, so an id that comes back is one of them, and the
            // cast to Mode holds.
            onNavChanged: ({ id }) => state.changeMode(id as Mode),
          })}
      cardDecoration={{ background: "var(--pageBg)" }}
      avoidKeyboard
    >
      <Loaded state={hasFailed ? "failed" : people ? "ready" : "loading"} onRetry={state.load}>
        <div className={styles.page}>
          <PeopleTabs state={state} />
          <Charts state={state} />
        </div>
      </Loaded>
    </PageScaffold>
  );
});

/**
 * A tab is known by its index in people, which selectPerson receives. Someone without an archiveId
 * keeps a disabled tab instead of being left out, so that the indexes of the others stay right.
 */
const PeopleTabs = observer(function PeopleTabs({ state }: { state: ChartsPageState }) {
  const { people = [], place } = state;
  return (
    <nav className={styles.people}>
      <PillTabs
        titles={people.map((person) => state.titleOf(person))}
        index={place}
        onChanged={(place) => state.selectPerson(place)}
        isDisabled={(place) => people[place]?.archiveId === undefined}
      />
    </nav>
  );
});

/**
 * Renders every entry of state.charts under its own key, so that React keeps a view when other
 * entries come or go. The notice about a deleted record depends on state.chart alone, not on
 * whether the list is empty.
 */
const Charts = observer(function Charts({ state }: { state: ChartsPageState }) {
  return (
    <div className={styles.charts}>
      {Array.from(state.charts, ([key, chart]) => (
        <SystemChartView key={key} chart={chart} />
      ))}
      {!state.chart && <p>{t("档案已删除，无法展示排盘。")}</p>}
    </div>
  );
});
