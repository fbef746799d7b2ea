import { AppColorTheme } from "#app/core/theme/AppColorTheme.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";

const [GREEN, RED, GOLD, BLUE] = [1, 2, 3, 5];
const OTHERS: Readonly<Record<number, readonly [number, number]>> = {
  [GREEN]: [RED, BLUE],
  [GOLD]: [RED, BLUE],
  [BLUE]: [RED, GREEN],
};

/** Those of the present double hour and of the next one. What is marked has the colour of the theme, so they have others. */
export function acupointColors(): readonly [present: string, next: string] {
  const colorOf = (type: number) => AppColorTheme.palette(type)[AppTheme.isDarkMode ? 1 : 0];
  const [present, next] = OTHERS[AppTheme.colorThemeType] ?? [BLUE, GREEN];
  return [colorOf(present), colorOf(next)];
}
