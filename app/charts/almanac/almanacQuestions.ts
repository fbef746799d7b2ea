import { InfoApi } from "#app/core/api/InfoApi.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { type DiscoverDayYiJi, firstDayOf, RELATIONS } from "#engines/days/index.ts";
import { dateText } from "#engines/localTime/index.ts";
import type { DiscoverFilterState } from "./DiscoverFilterState.ts";

/** 2025-03, from the months since the year 1. */
const monthText = (month: number) => dateText(firstDayOf(month)).slice(0, 7);

/** What a day suits for a record's chart. */
export function dayYiJi(archiveId: string, day: number): Question<DiscoverDayYiJi> {
  const date = dateText(day);
  return { key: `yiJi|${archiveId}|${date}`, ask: () => InfoApi.dateKeywords(archiveId, date) };
}

/** The days of a month that suit the chosen activities, or do not. */
export function keywordDates(
  archiveId: string,
  month: number,
  { yiJiType, selectedActivities }: DiscoverFilterState,
): Question<ReadonlySet<number>> {
  return {
    key: `keywords|${archiveId}|${month}|${yiJiType}|${selectedActivities.toSorted()}`,
    ask: () => InfoApi.keywordDates(archiveId, selectedActivities, monthText(month), yiJiType === "yi" ? 1 : 0),
  };
}

const PILLARS = ["year", "month", "day"] as const;

/** The days of a month that stand in a chosen relation to the record's birth. Relations go by their places, from 1 on. */
export function relationDates(
  archiveId: string,
  month: number,
  { relationPillar, selectedRelationTypes }: DiscoverFilterState,
): Question<ReadonlySet<number>> {
  const codes = Object.entries(RELATIONS).map(([group, relations]) => [
    `${group}Relations`,
    relations.flatMap((relation, place) => (selectedRelationTypes.includes(relation) ? place + 1 : [])),
  ]);
  const question = {
    // A shared record goes by a word.
    archiveId: Number(archiveId) || archiveId,
    month: monthText(month),
    pillar: PILLARS.indexOf(relationPillar) + 1,
    ...Object.fromEntries(codes.filter(([, chosen]) => chosen?.length)),
  };
  return { key: `relations|${JSON.stringify(question)}`, ask: () => InfoApi.ganZhiRelationDates(question) };
}
