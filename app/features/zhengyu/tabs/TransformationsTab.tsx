import { observer } from "mobx-react-lite";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";

export const TransformationsTab = observer(function TransformationsTab({ tab }: { tab: ZhengyuTabState }) {
  return tab.chart ? null : null;
});
