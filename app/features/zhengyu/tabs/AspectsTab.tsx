import { observer } from "mobx-react-lite";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";

export const AspectsTab = observer(function AspectsTab({ tab }: { tab: ZhengyuTabState }) {
  return tab.chart ? null : null;
});
