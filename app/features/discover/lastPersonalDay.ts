import { Line } from "#app/core/tasks/Line.ts";
import { platform } from "#app/platform/platform.ts";
import { PersonalDay } from "./PersonalDay.ts";

const KEY = "today_yun_shi_cache_v1";

/** One thing after the other, so that nothing is kept after a member has gone. */
const written = new Line();

/** The day that was shown last, for the next start. */
export const lastPersonalDay = {
  async read(): Promise<PersonalDay | undefined> {
    try {
      return PersonalDay.parse(JSON.parse((await platform.secrets.text(KEY)) ?? "null"));
    } catch {
      return undefined;
    }
  },
  keep: (shown: PersonalDay) => written.add(() => platform.secrets.setText(KEY, JSON.stringify(shown))),
  forget: () => written.add(() => platform.secrets.remove(KEY)),
};
