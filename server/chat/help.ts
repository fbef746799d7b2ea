import phrases from "../readings/data/phrases.json" with { type: "json" };
import { inTurn } from "../readings/told.ts";
import type { Heard } from "./understanding/Understood.ts";

const namesListeners = (text: string): boolean => /12356|12338|110/.test(text);
const callsAmbulance = (text: string): boolean => /[拨打]\s*1(20|19)/.test(text);

/** Whether a text says who helps. */
export const namesHelp = (text: string): boolean => namesListeners(text) || callsAmbulance(text);

/** Who helps beside an answer, if somebody may need it, and the answer does not say so itself. */
export function helpBeside(
  answer: string,
  { isWorrying, isUrgent, told }: Pick<Heard, "isWorrying" | "isUrgent" | "told">,
): string[] {
  if (isUrgent && !callsAmbulance(answer)) return [phrases.ambulance];
  return isWorrying && !namesListeners(answer) ? [inTurn(phrases.listeners, told)] : [];
}
