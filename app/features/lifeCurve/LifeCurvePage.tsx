import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import { CurveView } from "./CurveView.tsx";
import { Intro } from "./Intro.tsx";
import { LifeCurvePageState } from "./LifeCurvePageState.ts";
import { Making } from "./Making.tsx";

/** 人生K线: the years of a life as candles. */
export const LifeCurvePage = observer(function LifeCurvePage({ archiveId }: { archiveId: string }) {
  const page = usePageState((open) => new LifeCurvePageState(open, archiveId));
  return (
    <PageScaffold title={t("人生K线")} cardDecoration={{ background: "var(--pageBg)" }}>
      <Body page={page} />
    </PageScaffold>
  );
});

const Body = observer(function Body({ page }: { page: LifeCurvePageState }) {
  const { view, shown } = page;
  if (view === "making") return <Making />;
  if (view === "loading" || view === "failed" || !shown)
    return (
      <Loaded state={view === "failed" ? "failed" : "loading"} onRetry={page.retry}>
        {null}
      </Loaded>
    );
  if (view === "intro") return <Intro person={shown.person} onMake={page.make} onSwitch={page.choose} />;
  return <CurveView key={shown.archiveId} person={shown.person} isOld={page.isSwitching} onSwitch={page.choose} />;
});
