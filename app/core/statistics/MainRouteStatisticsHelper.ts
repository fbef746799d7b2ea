const tabNames = ["排盘", "档案", "发现", "我的"];

/** The main page counts as the tab that it shows. */
export const MainRouteStatisticsHelper = {
  pageName: "排盘",
  syncByTabIndex(index: number) {
    MainRouteStatisticsHelper.pageName = tabNames[index] ?? "排盘";
  },
};
