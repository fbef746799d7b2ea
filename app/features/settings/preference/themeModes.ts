import { text } from "#app/core/i18n/t.ts";
import type { ThemeMode } from "#app/core/theme/AppTheme.ts";

export const themeModes: Readonly<Record<ThemeMode, string>> = {
  light: text("浅色"),
  dark: text("深色"),
  system: text("跟随系统"),
};
