import { text } from "#app/core/i18n/t.ts";

export type NoteKey = "occupa" | "educa" | "wealth" | "marriage" | "health" | "liuQin";

interface NoteField {
  key: NoteKey;
  label: string;
  /** Written freely, in place of being chosen from the dictionary. */
  isTyped?: true;
}

/** What can be noted about a person. */
export const noteFields: readonly NoteField[] = [
  { key: "occupa", label: text("职业") },
  { key: "educa", label: text("学历") },
  { key: "wealth", label: text("财富") },
  { key: "marriage", label: text("婚姻") },
  { key: "health", label: text("健康情况"), isTyped: true },
  { key: "liuQin", label: text("六亲情况"), isTyped: true },
];
