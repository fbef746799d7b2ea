import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import { ZiweiDetailContent } from "./ZiweiDetailContent.tsx";
import { ZiweiPicture } from "./ZiweiPicture.tsx";
import { ZiweiSkeleton } from "./ZiweiSkeleton.tsx";
import { ZiweiTabState } from "./ZiweiTabState.ts";

/** 紫微 on the detail page. */
export const ziweiTab: DetailPart = {
  open(record) {
    const tab = new ZiweiTabState(record);
    return {
      tab,
      view: <ZiweiDetailContent tab={tab} />,
      picture: () =>
        tab.shownChart && { content: <ZiweiPicture shown={tab.shownChart} />, fileNamePrefix: "Qelvo_ziwei_share" },
    };
  },
  skeleton: <ZiweiSkeleton />,
};
