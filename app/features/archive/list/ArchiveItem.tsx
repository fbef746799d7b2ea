import { observer } from "mobx-react-lite";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { groupName } from "#app/records/groupName.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { ArchiveVoList } from "#contract/archiveList.ts";
import styles from "./ArchiveItem.module.css";

interface ArchiveItemProps {
  archive: ArchiveVoList;
  /** The others have a line above them. */
  isFirst: boolean;
  /** Given where a birth is chosen for another page. */
  choice: { readonly isChosen: boolean } | undefined;
  /** The group; otherwise who somebody was. */
  showTag: boolean;
  onTap: () => void;
  /** A finger rests here, or the other button of the mouse was pressed. */
  onMenu: ((x: number, y: number) => void) | undefined;
}

/** A birth at one glance: who, when and the pillars. */
export const ArchiveItem = observer(function ArchiveItem(props: ArchiveItemProps) {
  const { archive, isFirst, choice, showTag, onTap, onMenu } = props;
  const { id, name, isSelf, gender, birthday, tianGan, diZhi, shengXiao, identity } = archive;
  const zodiac = getShengXiaoImg(shengXiao, { datu: true });
  return (
    <button
      type="button"
      className={styles.row}
      data-line={!isFirst}
      data-archive={id}
      aria-pressed={choice?.isChosen}
      onClick={onTap}
      onContextMenu={(event) => {
        event.preventDefault();
        onMenu?.(event.clientX, event.clientY);
      }}
    >
      {choice && <span className={styles.mark} />}
      <span className={styles.texts}>
        <span className={styles.who}>
          <b data-key="name">{name || t("未命名")}</b>
          <span className={styles.gender}>{t(gender)}</span>
          {showTag ? (
            <span className={styles.tag} data-self={isSelf === 1}>
              {groupName(archive)}
            </span>
          ) : (
            <span className={styles.identity}>{identity}</span>
          )}
        </span>
        <span className={styles.birthday}>{tWords(birthday)}</span>
      </span>
      <span className={styles.pillars}>
        <span>
          <ColoredSigns text={tianGan} />
        </span>
        <span>
          <ColoredSigns text={diZhi} />
        </span>
      </span>
      {zodiac && <AppImage src={zodiac} width={40} height={40} />}
    </button>
  );
});
