import type { Asked, Talk } from "../../readings/Talk.ts";
import type { Course } from "./hear.ts";

/** A question as it is understood. */
export interface Understood extends Asked {
  /** What is kept in mind of the talk. */
  readonly course?: Course;
  /** Whoever asks speaks of themselves. */
  readonly isSelf?: boolean;
  /** Whose luck is asked about, when it is somebody else's: 老公 */
  readonly whose?: string | undefined;
  /** Who was named last, of whom the talk may go on. */
  readonly who?: string | undefined;
  /** What thanks or a question about something else broke into, or for what 那天 was chosen. */
  readonly before?: Understood | undefined;
  /** The last question for a day before this one. */
  readonly choice?: Understood | undefined;
  /** Whoever asks may be in distress. */
  readonly isWorrying?: boolean;
  /** Somebody has clearly cried for help: no word takes that back. */
  readonly isCry?: boolean;
  /** Somebody may need an ambulance. */
  readonly isUrgent?: boolean;
  /** Where two things are as likely it is asked which one is meant. */
  readonly either?: readonly Understood[];
  /** What was said, where only the next words told what it meant. */
  readonly said?: string;
}

/** With all that an answer may need. */
export type Heard = Talk & Understood;
