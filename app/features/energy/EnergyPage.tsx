import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { sharePicture } from "#app/charts/detail/sharePicture.tsx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Missed } from "#app/widgets/Missed.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonReading } from "#app/widgets/skeleton/detailSkeleton.tsx";
import type { Period } from "./EnergyApi.ts";
import styles from "./EnergyPage.module.css";
import { type EnergyPageProps, EnergyPageState } from "./EnergyPageState.ts";
import { LoginInvitation } from "./LoginInvitation.tsx";
import { NoRecord } from "./NoRecord.tsx";
import { MonthlyEnergy } from "./periods/MonthlyEnergy.tsx";
import { WeeklyEnergy } from "./periods/WeeklyEnergy.tsx";
import { DateRow } from "./today/DateRow.tsx";
import { TodayCards } from "./today/TodayCards.tsx";
import { Who, WhoPlaceholder } from "./Who.tsx";

/** What a day, this week and this month hold for a birth. */
export const EnergyPage = observer(function EnergyPage(props: EnergyPageProps) {
  const page = usePageState((opened) => new EnergyPageState(opened, props));
  const canShare = page.hasLogin && page.state !== "nobody";
  return (
    <PageScaffold
      navOptions={[
        { id: "today", value: t("今日能量") },
        { id: "week", value: t("本周能量") },
        { id: "month", value: t("本月能量") },
      ]}
      selectedNavId={page.tab}
      navItemWidth={74}
      onNavChanged={({ id }) => page.select(id as Period)}
      {...(canShare && {
        rightIcon: "share",
        rightText: t("分享"),
        onRightTap: () => void sharePicture({ picture: () => pictureOf(page), loading: page.load() }),
      })}
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      {contentOf(page)}
    </PageScaffold>
  );
});

function contentOf(page: EnergyPageState): ReactNode {
  if (!page.hasLogin)
    return (
      <Cards>
        <LoginInvitation />
      </Cards>
    );
  if (page.state === "nobody")
    return (
      <Cards>
        <NoRecord onAdd={() => addRecord(page)} />
      </Cards>
    );
  // Each tab scrolls by itself.
  if (page.tab === "today") return <Cards key="today">{todayOf(page)}</Cards>;
  return <Cards key={page.tab}>{periodOf(page) ?? <Waiting page={page} />}</Cards>;
}

const Cards = ({ children }: { children: ReactNode }) => <div className={styles.page}>{children}</div>;

/** The dates stay at the top, also of a day that cannot be told. */
function todayOf(page: EnergyPageState) {
  const { shownDay } = page;
  const person = shownDay ?? page.lastDay;
  return (
    <>
      {person ? <Who person={person} /> : page.state === "loading" && <WhoPlaceholder />}
      <DateRow page={page} />
      {shownDay ? <TodayCards page={page} energy={shownDay} /> : <Waiting page={page} />}
    </>
  );
}

function periodOf(page: EnergyPageState) {
  const { tab } = page;
  const [week, month] = [page.energyOf("week"), page.energyOf("month")];
  if (tab === "week") return week && <WeeklyEnergy energy={week} />;
  return month && <MonthlyEnergy energy={month} />;
}

const Waiting = observer(function Waiting({ page }: { page: EnergyPageState }) {
  if (page.state === "failed")
    return (
      <div className={styles.failed}>
        <RetryWidget onRetry={page.load} />
      </div>
    );
  return (
    <Missed>
      <SkeletonReading />
      <SkeletonReading />
      <SkeletonReading />
    </Missed>
  );
});

async function addRecord(page: EnergyPageState) {
  const parameters = { source: "discover" };
  const archiveId = await locator.get(Navigator).push<string>("/archive/edit", { parameters });
  if (archiveId) page.show(archiveId);
}

/** The same cards as on the screen. Its code leads to the app, since nobody has agreed to hand on the birth. */
function pictureOf(page: EnergyPageState) {
  const content = page.tab === "today" ? page.energyOf("today") && todayOf(page) : periodOf(page);
  return content && { content, fileNamePrefix: `Qelvo_${page.tab}_energy_share` };
}
