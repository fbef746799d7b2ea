import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { ArchiveFormWidget } from "#app/records/form/ArchiveFormWidget.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import styles from "./InvitationPage.module.css";
import { InvitationPageState } from "./InvitationPageState.ts";

/** Where the link of an invitation leads: the form of a birth, for anybody. */
export const InvitationPage = observer(function InvitationPage({ word }: { word: string }) {
  const page = usePageState((page) => new InvitationPageState(page, word));
  return (
    <PageScaffold title={t("填写生辰档案")}>
      {page.isSent ? (
        <div className={styles.notice} role="status">
          <Icon name="success" size={48} />
          <p>{t("已送达，谢谢您的填写")}</p>
          <WideButton onTap={page.next}>{t("再填一位")}</WideButton>
        </div>
      ) : (
        <Loaded state={page.state} onRetry={page.load}>
          <div className={styles.form}>
            <p className={styles.inviter}>{t("@name邀请您填写生辰档案", { name: page.inviter })}</p>
            <ArchiveFormWidget
              controller={page.form}
              submitText={t("提交")}
              isForOthers
              onSubmit={(record) => page.send(record)}
            />
          </div>
        </Loaded>
      )}
    </PageScaffold>
  );
});
