import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { Once } from "#app/core/tasks/Once.ts";

/**
 * For a page that closes with a choice: what is chosen already closes it at once, another value when it was kept.
 * Taps meanwhile do nothing.
 */
export function useClosingChoice<Value>(chosen: () => Value, keep: (value: Value) => Promise<boolean>) {
  const page = usePage();
  const saving = usePageState(() => new Once());
  return (value: Value) =>
    saving.run(async () => {
      if (value === chosen() || (await keep(value))) page.close();
    });
}
