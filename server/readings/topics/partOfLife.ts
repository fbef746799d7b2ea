import type { Subject } from "../moments.ts";
import type { Found, Reading, Talk } from "../Talk.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter } from "./matter.ts";

/** What a birth says of a part of life, and what of it goes with any matter there. */
interface Nature extends Found {
  readonly besides: string;
}

/** What there is to say of a part of life: at the time that is asked about, to the matter, or from the birth. */
export const partOfLife =
  (subject: Subject, natureOf: (talk: Talk) => Nature): Reading =>
  (talk) => {
    if (talk.time) return inTime(talk, talk.time, subject);
    const { besides, ...nature } = natureOf(talk);
    const about = aboutMatter(talk, subject, besides);
    if (!about) return nature;
    const { steps = nature.steps ?? [], facts = [] } = about;
    return { ...about, steps, facts: [...(nature.facts ?? []), ...facts] };
  };
