import type { ComponentType } from "react";
import { text } from "#app/core/i18n/t.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { AspectsTab } from "./AspectsTab.tsx";
import { NoteTab } from "./NoteTab.tsx";
import { PatternsTab } from "./PatternsTab.tsx";
import { PillarsTab } from "./PillarsTab.tsx";
import { TransformationsTab } from "./TransformationsTab.tsx";

interface WordTab {
  readonly title: string;
  readonly View: ComponentType<{ tab: ZhengyuTabState }>;
}

const all: readonly WordTab[] = [
  { title: text("四柱"), View: PillarsTab },
  { title: text("化曜"), View: TransformationsTab },
  { title: text("相位"), View: AspectsTab },
  { title: text("星格"), View: PatternsTab },
  { title: text("笔记"), View: NoteTab },
];

/** What says in words below the wheel what stands on it. Notes are there for the owner of the record alone. */
export const tabsOf = ({ note }: ZhengyuTabState) => all.filter(({ View }) => note || View !== NoteTab);
