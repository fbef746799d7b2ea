import { dioClient } from "#app/core/http/DioClient.ts";
import { CirculationConfig, CirculationRelationResponse } from "#contract/circulation.ts";
import { NoteBoardResponse, YearGanZhi } from "#contract/lifeYears.ts";
import { LifeEvent, NoteFormData } from "#contract/notes.ts";

/** The flow of the five elements, notes and life events of a record. */
export const PlateArrangementApi = {
  circulationRelation: (data: object) =>
    dioClient.request(true, "/circulation/relation", { data, reads: true, answer: CirculationRelationResponse }),
  circulationGetConfig: (data: object) =>
    dioClient.request(true, "/circulation/getConfig", { data, reads: true, answer: CirculationConfig }),
  circulationUpdateConfig: (data: object) =>
    dioClient.request(true, "/circulation/updateConfig", { method: "POST", data }),

  memberArchiveNoteGetBzDy: (data: object) =>
    dioClient.request(true, "/member/archive/note/getBzDy", { data, reads: true, answer: NoteBoardResponse }),
  note: (data: object) => dioClient.request(true, "/member/archive/note", { data, reads: true, answer: NoteFormData }),
  saveNote: (data: object) => dioClient.request(true, "/member/archive/note/save", { method: "POST", data }),

  eventList: (data: object) =>
    dioClient.request(true, "/member/archive/event/list", { data, reads: true, answer: LifeEvent.array() }),
  eventYear: (data: object) =>
    dioClient.request(true, "/member/archive/event/year", { data, reads: true, answer: YearGanZhi.array() }),
  saveOrUpdateMemberArchiveEvent: (data: object) =>
    dioClient.request(true, "/member/archive/event/saveOrUpdate", { method: "POST", data }),
  deleteMemberArchiveEvent: (data: object) =>
    dioClient.request(true, "/member/archive/event/delete", { data, repeatAfterLogin: false }),
};
