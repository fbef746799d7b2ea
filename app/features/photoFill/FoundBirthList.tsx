import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { t } from "#app/core/i18n/t.ts";
import { groupName } from "#app/records/groupName.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { FoundBirth } from "./FoundBirth.ts";
import styles from "./FoundBirthList.module.css";
import type { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";
import { PhotoFillModuleCard } from "./PhotoFillModuleCard.tsx";
import { PhotoFillPage } from "./PhotoFillPage.tsx";
import { SaveButton } from "./SaveButton.tsx";
import { SiZhuInline } from "./SiZhuInline.tsx";
import { Unread } from "./Unread.tsx";

/** All births of a picture, and the group that they come into. */
export const FoundBirthList = observer(function FoundBirthList({ page }: { page: PhotoFillConfirmPageState }) {
  const list = useRef<HTMLUListElement>(null);
  const { lacking } = page;
  useEffect(() => {
    if (lacking) list.current?.children[lacking.place]?.scrollIntoView({ block: "center", behavior: "smooth" });
  }, [lacking]);
  return (
    <PhotoFillPage bottom={<Bottom page={page} />}>
      <PhotoFillModuleCard>
        <ul ref={list} className={styles.births}>
          {page.births.map((birth) => (
            <ListArchiveItem key={birth.form.key} birth={birth} />
          ))}
        </ul>
      </PhotoFillModuleCard>
    </PhotoFillPage>
  );
});

const ListArchiveItem = observer(function ListArchiveItem({ birth }: { birth: FoundBirth }) {
  const { name, gender } = birth.form.params;
  return (
    <li className={styles.birth}>
      <div className={styles.texts}>
        <p className={styles.who}>
          <b>{name || t("未命名")}</b> {gender === 1 ? t("女") : t("男")}
        </p>
        {birth.dateText && <p>{birth.dateText}</p>}
        {birth.remark && (
          <button type="button" className={styles.remark} onClick={birth.chooseTime}>
            {birth.remark}
          </button>
        )}
      </div>
      <SiZhuInline pillars={birth.pillars} />
    </li>
  );
});

const Bottom = observer(({ page }: { page: PhotoFillConfirmPageState }) => (
  <>
    <Unread page={page} />
    <div className={styles.summary}>
      <p>
        {t("共计识别")} <b>{page.births.length}</b> {t("个")}
      </p>
      <button type="button" className={styles.group} onClick={page.chooseGroup}>
        {t("标签分组")}
        <span>{groupName(page)}</span>
        <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
      </button>
    </div>
    <SaveButton page={page} />
  </>
));
