/*
 * Ties state, view and picture together for the detail page. Each opening makes a state of its
 * own, which the view and the picture share.
 */
import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import { CirculationPicture } from "./CirculationPicture.tsx";
import { CirculationSkeleton } from "./CirculationSkeleton.tsx";
import { CirculationTabPage } from "./CirculationTabPage.tsx";
import { CirculationTabPageState } from "./CirculationTabPageState.ts";

/** 流通 among the four-pillar tabs of the detail page. */
export const circulationTab: DetailPart = {
  open(record) {
    const tab = new CirculationTabPageState(record);
    return {
      tab,
      view: <CirculationTabPage tab={tab} />,
      // Evaluated when it is called, so it reflects the flow of that moment, and yields undefined
      // while there is none.
      picture: () =>
        tab.flow && { content: <CirculationPicture tab={tab} />, fileNamePrefix: "Qelvo_circulation_share" },
    };
  },
  skeleton: <CirculationSkeleton />,
};
