import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";

interface ResettablePageProps {
  title: string;
  onReset: () => void;
  children: ReactNode;
}

/** A page of settings that 重置 puts back all at once. */
export const ResettablePage = observer(function ResettablePage({ title, onReset, children }: ResettablePageProps) {
  return (
    <PageScaffold title={title} rightIcon="reset" rightText={t("重置")} onRightTap={onReset}>
      <SettingsSection>{children}</SettingsSection>
    </PageScaffold>
  );
});
