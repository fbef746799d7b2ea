import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { type SchemeKind, schemes } from "./schemes.ts";

/** Shows the stars of the chosen scheme, and leads to the others. */
export const SchemeLink = observer(function SchemeLink({ kind }: { kind: SchemeKind }) {
  const { title, route, rows } = schemes[kind];
  const stars = rows[locator.get(SettingController).config.pz[kind]] ?? "";
  const open = () => locator.get(Navigator).push(route);
  return <SettingLink label={title} value={Array.from(stars, (star) => t(star)).join("")} onTap={open} />;
});
