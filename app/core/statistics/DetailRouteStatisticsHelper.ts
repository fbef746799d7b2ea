const systemNames: Record<number, string> = { 2: "紫微TAB", 3: "政余TAB", 4: "奇门TAB" };

/** The detail page counts as the chart system that it shows. */
export const DetailRouteStatisticsHelper = {
  pageName: "八字TAB",
  syncByDetailEnter(detailEnter: number) {
    DetailRouteStatisticsHelper.pageName = systemNames[detailEnter] ?? "八字TAB";
  },
};
