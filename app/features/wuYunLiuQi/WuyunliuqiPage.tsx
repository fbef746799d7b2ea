import { observer } from "mobx-react-lite";
import { sharePicture } from "#app/charts/detail/sharePicture.tsx";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { MomentTabs } from "#app/records/moment/MomentTabs.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import type { Moment } from "./Moment.ts";
import { StepTables } from "./StepTables.tsx";
import { SummaryCard } from "./SummaryCard.tsx";
import { TimeCard } from "./TimeCard.tsx";
import styles from "./WuyunliuqiPage.module.css";
import { WuyunliuqiPageState } from "./WuyunliuqiPageState.ts";
import { WuyunliuqiReading } from "./WuyunliuqiReading.tsx";

/** So far the cards are scrolled before the tabs cast a shadow. */
const UNMOVED = 8;

/** 五运六气: which movement and which qi rule, at up to three moments. */
export const WuyunliuqiPage = observer(function WuyunliuqiPage() {
  const page = usePageState(() => new WuyunliuqiPageState());
  return (
    <PageScaffold
      title={t("五运六气")}
      rightIcon="share"
      rightText={t("分享")}
      onRightTap={() => void sharePicture({ picture: () => pictureOf(page.active) })}
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      <div className={styles.page}>
        <MomentTabs
          name="wuyunliuqi"
          moments={page.moments}
          active={page.active}
          isRaised={page.active.isScrolled}
          onSelect={page.select}
          onRemove={page.remove}
          onAdd={page.canAdd ? page.offerToAdd : undefined}
        />
        {page.moments.map((moment) => (
          <MomentView key={moment.key} moment={moment} isActive={moment === page.active} />
        ))}
      </div>
    </PageScaffold>
  );
});

const MomentView = observer(function MomentView({ moment, isActive }: { moment: Moment; isActive: boolean }) {
  return (
    <div
      className={styles.moment}
      inert={!isActive}
      onScroll={({ currentTarget }) => {
        moment.isScrolled = currentTarget.scrollTop > UNMOVED;
      }}
    >
      <TimeCard moment={moment} />
      <SummaryCard chart={moment.chart} date={moment.date} />
      <StepTables chart={moment.chart} />
      <section className={styles.reading}>
        <h2>{t("运气解读")}</h2>
        <WuyunliuqiReading chart={moment.chart} reading={moment.reading} />
      </section>
    </div>
  );
});

/** Without the reading. */
const pictureOf = ({ chart, date }: Moment) => ({
  content: (
    <>
      <SummaryCard chart={chart} date={date} />
      <StepTables chart={chart} />
    </>
  ),
  fileNamePrefix: "Qelvo_wuyunliuqi_share",
});
