/*
 * Lists the tools as buttons with an icon and a title, and hands a tap to openTool together with
 * the chosen record's id. An undefined id is passed on as an empty text.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { DiscoverToolModel } from "#contract/almanac.ts";
import { openTool } from "./openTool.ts";
import styles from "./ToolsCard.module.css";

/** The tools that the server offers. */
export const ToolsCard = observer(function ToolsCard({
  tools,
  archiveId = "",
}: {
  tools: readonly DiscoverToolModel[];
  archiveId: string | undefined;
}) {
  // Without tools the whole card goes, its title too.
  if (tools.length === 0) return null;
  return (
    <section className={styles.card}>
      <h2 className={styles.title}>{t("常用工具")}</h2>
      <div className={styles.tools}>
        {tools.map((tool) => {
          // The dark icon needs both dark mode and a non-empty address; otherwise iconUrl serves.
          // If that is empty too, the frame stays without an image.
          const icon = (AppTheme.isDarkMode && tool.dartIconUrl) || tool.iconUrl;
          return (
            <button key={tool.jumpUrl} type="button" className={styles.tool} onClick={() => openTool(tool, archiveId)}>
              <span className={styles.icon}>{icon && <AppImage src={icon} width={24} height={24} fit="cover" />}</span>
              {tool.title}
            </button>
          );
        })}
      </div>
    </section>
  );
});
