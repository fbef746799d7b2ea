import { observer } from "mobx-react-lite";
import { DraftRow } from "#app/charts/detail/DraftRow.tsx";
import { FailedReload } from "#app/charts/detail/FailedReload.tsx";
import { shareAction } from "#app/charts/detail/shareAction.ts";
import { sharePicture } from "#app/charts/detail/sharePicture.tsx";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { showDetailMenu } from "#app/widgets/dialogs/DetailMenu.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { LiuyaoDetailContent } from "./LiuyaoDetailContent.tsx";
import styles from "./LiuyaoDetailPage.module.css";
import { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";
import { LiuyaoDetailSkeleton } from "./LiuyaoDetailSkeleton.tsx";

/** A stored cast: its moment, its chart, the old books and a note. */
export const LiuyaoDetailPage = observer(function LiuyaoDetailPage({ recordId }: { recordId: string }) {
  const page = usePageState((open) => new LiuyaoDetailPageState(open, recordId));
  const actions = menuOf(page);
  return (
    <PageScaffold
      title={t("六爻排盘")}
      rightIcon="more"
      rightLabel={t("更多")}
      onRightTap={() => showDetailMenu(actions)}
      sidebarActions={actions}
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      <div className={styles.cards}>
        <Body page={page} />
      </div>
    </PageScaffold>
  );
});

const menuOf = (page: LiuyaoDetailPageState) => [
  { label: t("六爻设置"), icon: "assets/icons/xlshezhi_icon.png", onTap: () => page.openSettings() },
  {
    label: page.settings.mode === 1 ? t("简洁模式") : t("详细模式"),
    icon: "assets/icons/xlmoshi_icon.png",
    onTap: () => page.switchMode(),
  },
  ...(page.detail ? [shareAction(() => sharePicture({ picture: () => pictureOf(page) }))] : []),
];

/** What is chosen on the page, without the note. */
const pictureOf = (page: LiuyaoDetailPageState) =>
  page.detail && { content: <LiuyaoDetailContent page={page} />, fileNamePrefix: "Qelvo_liuyao_share" };

const Body = observer(function Body({ page }: { page: LiuyaoDetailPageState }) {
  const { detail, failure, note, settings } = page;
  if (detail)
    return (
      <>
        {failure !== undefined && <FailedReload onRetry={() => page.load()} />}
        <LiuyaoDetailContent page={page} />
        <div className={styles.note}>{note && <DraftRow kind="note" draft={note} />}</div>
      </>
    );
  return failure === undefined ? (
    <LiuyaoDetailSkeleton settings={settings} />
  ) : (
    <RetryWidget message={t(failure)} onRetry={() => page.load()} />
  );
});
