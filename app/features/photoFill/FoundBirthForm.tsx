import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { choosePlace } from "#app/records/form/formChoices.ts";
import { genders } from "#app/records/form/genders.ts";
import { groupName } from "#app/records/groupName.ts";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { FormRow } from "#app/widgets/FormRow.tsx";
import { LineField } from "#app/widgets/LineField.tsx";
import type { FoundBirth } from "./FoundBirth.ts";
import styles from "./FoundBirthForm.module.css";
import type { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";
import { PhotoFillModuleCard } from "./PhotoFillModuleCard.tsx";
import { PhotoFillPage } from "./PhotoFillPage.tsx";
import { SaveButton } from "./SaveButton.tsx";
import { SiZhuInline } from "./SiZhuInline.tsx";
import { Unread } from "./Unread.tsx";

interface FoundBirthFormProps {
  page: PhotoFillConfirmPageState;
  birth: FoundBirth;
}

/** The only birth of a picture; everything in it can be mended. */
export const FoundBirthForm = observer(function FoundBirthForm({ page, birth }: FoundBirthFormProps) {
  const { form, pillars, remark, dateText } = birth;
  const { name, gender, birthAddress } = form.params;
  return (
    <PhotoFillPage
      bottom={
        <>
          <Unread page={page} />
          <SaveButton page={page} />
        </>
      }
    >
      <PhotoFillModuleCard>
        <div className={styles.rows}>
          <FormRow label={t("四柱")}>
            <SiZhuInline pillars={pillars} />
          </FormRow>
          <FormRow label={t("姓名")}>
            <LineField
              className={styles.name}
              label={t("姓名")}
              hint={t("请输入姓名")}
              value={name}
              onChanged={(name) => form.updateField({ name })}
            />
          </FormRow>
          <FormRow label={t("性别")}>
            <CodeRadio
              width={122}
              value={gender}
              options={genders}
              onChanged={(gender) => form.updateField({ gender })}
            />
          </FormRow>
          <FormRow label={t("出生时间")} onTap={birth.chooseTime}>
            <span className={styles.time}>
              {pillars.length > 0 && <span>{pillars.join(" ")}</span>}
              {remark ? <span className={styles.remark}>{remark}</span> : <small>{dateText}</small>}
            </span>
          </FormRow>
          <FormRow label={t("出生地区")} hint={t("请选择")} onTap={() => choosePlace(form)}>
            {t(birthAddress).replaceAll("_", " ")}
          </FormRow>
          <FormRow label={t("标签分组")} onTap={page.chooseGroup}>
            {groupName(page)}
          </FormRow>
        </div>
      </PhotoFillModuleCard>
    </PhotoFillPage>
  );
});
