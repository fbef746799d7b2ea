import type { DetailPart, OpenedTab } from "#app/charts/detail/DetailTab.ts";
import type { YearGanZhi } from "#contract/lifeYears.ts";
import { NotePicture } from "./NotePicture.tsx";
import { NoteSkeleton } from "./NoteSkeleton.tsx";
import { NoteTabPage } from "./NoteTabPage.tsx";
import { NoteTabPageState } from "./NoteTabPageState.ts";

/** 笔记 among the four-pillar tabs of the detail page. */
export const notesTab: DetailPart = {
  open: (record) => opened(new NoteTabPageState(record)),
  skeleton: <NoteSkeleton hasJudgements />,
};

/** The same beside a Ziwei chart, without judgements. Its events belong to the decades that the chart has by then. */
export const ziweiNotesTab = (decades: () => readonly YearGanZhi[]): DetailPart => ({
  open: (record) => opened(new NoteTabPageState(record, decades)),
  skeleton: <NoteSkeleton hasJudgements={false} />,
});

const opened = (tab: NoteTabPageState): OpenedTab => ({
  tab,
  view: <NoteTabPage tab={tab} />,
  picture: () =>
    tab.board.chart && tab.form.chart && { content: <NotePicture tab={tab} />, fileNamePrefix: "Qelvo_note_share" },
});
