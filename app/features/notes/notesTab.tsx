import type { DetailPart } from "#app/charts/detail/DetailTab.ts";
import type { YearGanZhi } from "#contract/lifeYears.ts";
import { NoteSkeleton } from "./NoteSkeleton.tsx";
import { NoteTabPage } from "./NoteTabPage.tsx";
import { NoteTabPageState } from "./NoteTabPageState.ts";

/** 笔记 among the four-pillar tabs of the detail page. */
export const notesTab: DetailPart = {
  open(record) {
    const tab = new NoteTabPageState(record);
    return { tab, view: <NoteTabPage tab={tab} /> };
  },
  skeleton: <NoteSkeleton hasJudgements />,
};

/** The same beside a Ziwei chart, without judgements. Its events belong to the decades that the chart has by then. */
export const ziweiNotesTab = (decades: () => readonly YearGanZhi[]): DetailPart => ({
  open(record) {
    const tab = new NoteTabPageState(record, decades);
    return { tab, view: <NoteTabPage tab={tab} /> };
  },
  skeleton: <NoteSkeleton hasJudgements={false} />,
});
