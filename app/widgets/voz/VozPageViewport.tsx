import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePage } from "#app/core/router/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { useVozLayout } from "./useVozLayout.ts";
import { VozPageChromeScope } from "./VozPageChrome.ts";
import styles from "./VozPageViewport.module.css";
import { VozSidebarPage } from "./VozSidebarController.ts";

/** Narrows a page to the part of the window beside the side bar; without one it has the whole window. */
export const VozPageViewport = observer(function VozPageViewport({ children }: { children: ReactNode }) {
  const page = usePage();
  const layout = useVozLayout();
  const bar = layout?.barWidth(platform.insets.now());
  return (
    <VozPageChromeScope value={layout && VozSidebarPage.of(page).chrome}>
      <div className={styles.viewport} style={layout && { [layout.edge]: bar }}>
        {children}
      </div>
    </VozPageChromeScope>
  );
});
