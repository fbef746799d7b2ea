import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import { XiPanPicture } from "./XiPanPicture.tsx";
import { XiPanSkeleton } from "./XiPanSkeleton.tsx";
import { XiPanTabPage } from "./XiPanTabPage.tsx";
import { XiPanTabPageState } from "./XiPanTabPageState.ts";

/** 细盘 among the four-pillar tabs of the detail page. */
export const analysisTab: DetailPart = {
  open(record) {
    const tab = new XiPanTabPageState(record);
    return {
      tab,
      view: <XiPanTabPage tab={tab} />,
      picture: () =>
        tab.walk && {
          content: <XiPanPicture tab={tab} />,
          fileNamePrefix: "Qelvo_xipan_share",
        },
    };
  },
  skeleton: <XiPanSkeleton />,
};
