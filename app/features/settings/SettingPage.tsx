import { observer } from "mobx-react-lite";
import type { Code } from "#app/core/Code.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { TabPager } from "#app/widgets/frame/TabPager.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { PreferenceSettings } from "./preference/PreferenceSettings.tsx";
import styles from "./SettingPage.module.css";
import { SettingPageState } from "./SettingPageState.ts";
import { SettingTabs } from "./SettingTabs.tsx";
import { navigations, type SettingNavigation, type SettingPart } from "./settingSections.tsx";

const names: Readonly<Record<SettingNavigation, string>> = {
  preference: text("偏好"),
  bazi: text("八字"),
  ziwei: text("紫微"),
  zhengyu: text("政余"),
  qimen: text("奇门"),
  liuyao: text("六爻"),
};

/** Everything that a member can choose, by chart system. */
export const SettingPage = observer(function SettingPage({ settingType }: { settingType: string | undefined }) {
  const page = usePageState((page) => new SettingPageState(page, settingType));
  const { navigation, reset } = page;
  return (
    <PageScaffold
      navOptions={navigations.map((id) => ({ id, value: t(names[id]) }))}
      selectedNavId={navigation}
      onNavChanged={({ id }) => page.changeNavigation(id as SettingNavigation)}
      cardDecoration={{ background: "var(--pageBg)" }}
      {...(reset && { rightIcon: "reset", rightText: t("重置"), onRightTap: reset })}
    >
      {navigation === "preference" ? (
        <PreferenceSettings />
      ) : (
        <div className={styles.sections}>
          <SettingTabs page={page} />
          <TabPager key={navigation} index={page.tabIndex} onChanged={(index) => page.selectTab(index)}>
            {page.sections.map(({ title, code }) => (
              <SectionView key={title} code={code} />
            ))}
          </TabPager>
        </div>
      )}
    </PageScaffold>
  );
});

const SectionView = observer(function SectionView({ code }: { code: Code<SettingPart> }) {
  return code.hasFailed ? <RetryWidget onRetry={code.retry} /> : code.part?.view;
});
