import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import type { HeChongItem } from "#contract/heChong.ts";
import styles from "./MeetingMarks.module.css";
import { shownMeetings } from "./shownMeetings.ts";

/** Above a period: whom it meets as an enemy (天克地冲), and whom as a friend (天合地合). */
export const MeetingMarks = observer(function MeetingMarks({ meetings }: { meetings: readonly HeChongItem[] }) {
  return shownMeetings(meetings, locator.get(SettingController).config).map(({ name, type }) => (
    <span key={type} className={styles.mark} data-type={type}>
      {Array.from(name, (pillar) => t(pillar))}
    </span>
  ));
});
