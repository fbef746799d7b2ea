import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import { InfoPicture } from "./InfoPicture.tsx";
import { InfoSkeleton } from "./InfoSkeleton.tsx";
import { InfoTabPage } from "./InfoTabPage.tsx";
import { InfoTabPageState } from "./InfoTabPageState.ts";

/** 信息 among the four-pillar tabs of the detail page. */
export const infoTab: DetailPart = {
  open(record) {
    const tab = new InfoTabPageState(record);
    return {
      tab,
      view: <InfoTabPage tab={tab} />,
      picture: () =>
        tab.loaded.chart && {
          content: <InfoPicture tab={tab} />,
          fileNamePrefix: "Qelvo_info_share",
        },
    };
  },
  skeleton: <InfoSkeleton />,
};
