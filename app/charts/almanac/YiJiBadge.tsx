import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";

/** The seal before a list of activities. */
export const YiJiBadge = observer(({ kind }: { kind: "yi" | "ji" }) => (
  <AppImage
    src={`assets/icons/faxian${kind}_icon.png`}
    width={24}
    height={24}
    alt={kind === "yi" ? t("宜") : t("忌")}
  />
));
