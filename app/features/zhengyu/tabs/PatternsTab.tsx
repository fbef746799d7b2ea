import { observer } from "mobx-react-lite";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";

export const PatternsTab = observer(function PatternsTab({ tab }: { tab: ZhengyuTabState }) {
  return tab.chart ? null : null;
});
