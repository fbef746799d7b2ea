import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import type { ArchivePageState } from "../ArchivePageState.ts";

export const showFilterSlidePanel = (_page: ArchivePageState) =>
  locator.get(Navigator).show(<section />, { kind: "panel" });
