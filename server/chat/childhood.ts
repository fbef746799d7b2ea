import { yearAt } from "../readings/moments.ts";
import { isChild } from "../readings/Person.ts";
import { type Found, ledBy, type Talk } from "../readings/Talk.ts";
import { type Topic, topics } from "../readings/topics.ts";

/** Nobody tells children of these. */
export const FOR_ADULTS: readonly Topic[] = ["感情", "事业", "财富"];

/** Whether it is about somebody who is a child at the time that is asked about. */
export const isAboutChild = ({ time, person, now }: Talk) =>
  isChild(person, time && "year" in time ? time.year : time?.unit === "years" ? time.from : yearAt(now));

/** What there is to tell of a child in place of love, work and money. */
export function childhood(heard: Talk): Found {
  const character = topics.性格[""]({ ...heard, topic: "性格", matter: undefined });
  const called = heard.topic === "感情" ? "感情" : heard.topic === "财富" ? "钱" : "工作";
  return { ...ledBy(`年纪还小，${called}的事不急，先看性情和天分。`, character), questions: ["我的学业运如何？"] };
}
