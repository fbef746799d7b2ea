import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/usePage.ts";
import { NotYet } from "#app/widgets/frame/NotYetPage.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { TabPager } from "#app/widgets/frame/TabPager.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { PreferenceSettings } from "./preference/PreferenceSettings.tsx";
import type { SectionPlace } from "./SectionPlace.ts";
import styles from "./SettingPage.module.css";
import { SettingPageState } from "./SettingPageState.ts";
import { SettingTabs } from "./SettingTabs.tsx";
import { navigations, type SettingNavigation } from "./settingSections.tsx";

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
      {...(reset && { rightIcon: "assets/icons/chongzhi_icon.png", rightText: t("重置"), onRightTap: reset })}
    >
      {navigation === "preference" ? (
        <PreferenceSettings />
      ) : (
        <div className={styles.sections}>
          <SettingTabs page={page} />
          <TabPager key={navigation} index={page.tabIndex} onChanged={(index) => page.selectTab(index)}>
            {page.places.map((place) => (
              <SectionView key={place.section.title} place={place} />
            ))}
          </TabPager>
        </div>
      )}
    </PageScaffold>
  );
});

const SectionView = observer(function SectionView({ place }: { place: SectionPlace }) {
  if (!place.section.load) return <NotYet />;
  if (place.hasFailed) return <RetryWidget onRetry={() => place.load()} />;
  return place.part?.view;
});
