import type { Asked, Talk } from "../../readings/Talk.ts";
import type { Course } from "./likelyTopics.ts";

/** A question as it is understood. */
export interface Understood extends Asked {
  /** What the talk may be about, whatever is answered. */
  readonly course?: Course;
  /** Whoever asks speaks of themselves. */
  readonly isSelf?: boolean;
  /** Whose luck is asked about, when it is somebody else's: 老公 */
  readonly whose?: string | undefined;
  /** What thanks or a question about something else broke into, or for what 那天 was chosen. */
  readonly before?: Understood | undefined;
  /** The last question for a day before this one. */
  readonly choice?: Understood | undefined;
  /** Whoever asks may be in danger. */
  readonly isWorrying?: boolean;
  /** The danger is no more than likely, and nothing before has said so. */
  readonly isDoubtful?: boolean;
}

/** With all that an answer may need. */
export type Heard = Talk & Understood;
