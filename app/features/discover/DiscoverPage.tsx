import { observer } from "mobx-react-lite";
import { DiscoverCalendarSection } from "#app/charts/almanac/DiscoverCalendarSection.tsx";
import { t } from "#app/core/i18n/t.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { AnnualReportBanner } from "./AnnualReportBanner.tsx";
import { CardColumn } from "./CardColumn.tsx";
import { DiscoverNavTrailing } from "./DiscoverNavTrailing.tsx";
import { DiscoverPageState } from "./DiscoverPageState.ts";
import { DayInfo } from "./day/DayInfo.tsx";
import { PersonalDaySection } from "./PersonalDaySection.tsx";
import { ToolsCard } from "./ToolsCard.tsx";

/** The tab 发现: the almanac, tools, and what the chosen day means for a birth. */
export const DiscoverPage = observer(function DiscoverPage({ tab }: { tab: MainTab }) {
  const page = usePageState(() => new DiscoverPageState(tab));
  const { person, calendar } = page;
  const name = person?.name || t("未命名");
  return (
    <PageScaffold
      title={t("发现")}
      showBack={false}
      cardDecoration={{ background: "var(--pageBg)" }}
      {...(person && {
        rightView: <DiscoverNavTrailing name={name} onSwitch={page.switchPerson} />,
        sidebarActions: [{ label: t("切换"), detail: name, onTap: page.switchPerson }],
      })}
    >
      <CardColumn>
        <DiscoverCalendarSection
          calendar={calendar}
          banner={<AnnualReportBanner archiveId={person?.archiveId ?? ""} />}
        >
          <DayInfo calendar={calendar} onOpenDetail={page.openDetail} onInstantPaipan={page.startInstantChart} />
        </DiscoverCalendarSection>
        <ToolsCard tools={page.tools} archiveId={person?.archiveId} />
        <PersonalDaySection page={page} />
      </CardColumn>
    </PageScaffold>
  );
});
