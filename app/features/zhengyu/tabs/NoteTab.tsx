import { observer } from "mobx-react-lite";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";

export const NoteTab = observer(function NoteTab({ tab }: { tab: ZhengyuTabState }) {
  return tab.chart ? null : null;
});
