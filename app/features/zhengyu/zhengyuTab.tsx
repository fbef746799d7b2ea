/*
 * Gives the detail page a tab for a record, with one state shared by the page and its picture.
 */
import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import { ZhengyuPage } from "./page/ZhengyuPage.tsx";
import { ZhengyuPicture } from "./page/ZhengyuPicture.tsx";
import { ZhengyuSkeleton } from "./page/ZhengyuSkeleton.tsx";
import { ZhengyuTabState } from "./ZhengyuTabState.ts";

/** 政余 on the detail page. */
export const zhengyuTab: DetailPart = {
  open(record) {
    const tab = new ZhengyuTabState(record);
    return {
      tab,
      view: <ZhengyuPage tab={tab} />,
      // Asked at the time of the call: as long as there is no wheel, there is no picture.
      picture: () => tab.shownWheel && { content: <ZhengyuPicture tab={tab} />, fileNamePrefix: "Qelvo_zhengyu_share" },
    };
  },
  skeleton: <ZhengyuSkeleton />,
};
