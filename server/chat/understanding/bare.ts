import { plainWords } from "./plainWords.ts";
import { plainYears } from "./plainYears.ts";

const GREETING = /^(喂|你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;
/** All but one between two numbers. */
const PUNCTUATION = /(?<!\d)[？?！!。，,.\s]+|[？?！!。，,.\s]+(?![\d？?！!。，,.\s])/g;

/** A question without punctuation. Whoever greets first wants to know something else. */
export function bare(question: string): string {
  const text = question.toLowerCase().replace(PUNCTUATION, "");
  return text.replace(GREETING, "") || text;
}

/** The same in plain words, in which patterns look for times and people. */
export const inPlainWords = (question: string, now: number): string => plainYears(bare(plainWords(question)), now);
