import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { genders } from "#app/records/form/genders.ts";
import { type CodeOptions, CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { FormRow } from "#app/widgets/FormRow.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { LineField } from "#app/widgets/LineField.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import styles from "./FamilyTreeEditPage.module.css";
import { FamilyTreeEditPageState } from "./FamilyTreeEditPageState.ts";

/** Writes down somebody of the family, or changes what is written. */
export const FamilyTreeEditPage = observer(function FamilyTreeEditPage({ id }: { id: string }) {
  const page = usePageState((page) => new FamilyTreeEditPageState(page, id));
  const canDelete = id && page.state === "ready";
  return (
    <PageScaffold
      title={id ? t("编辑族谱") : t("新增族谱")}
      {...(canDelete && { rightText: t("删除"), onRightTap: () => void page.delete() })}
      avoidKeyboard
    >
      <Loaded state={page.state} onRetry={page.load}>
        <Form page={page} />
      </Loaded>
    </PageScaffold>
  );
});

const Form = observer(function Form({ page }: { page: FamilyTreeEditPageState }) {
  const { person, ziBeiList } = page;
  const field = (
    name: "ziBei" | "name" | "father" | "mother" | "offspring",
    label: string,
    limit: number,
    hint: string,
  ) => (
    <FormRow label={label}>
      <LineField
        className={styles.field}
        label={label}
        hint={hint}
        limit={limit}
        value={person[name]}
        onChanged={(value) => page.change({ [name]: value })}
      />
    </FormRow>
  );
  const choice = (name: "gender" | "active", label: string, options: CodeOptions<number>) => (
    <FormRow label={label}>
      <CodeRadio
        width={122}
        label={label}
        value={person[name]}
        options={options}
        onChanged={(code) => page.change({ [name]: code })}
      />
    </FormRow>
  );
  const name = t("请输入姓名");
  return (
    <div className={styles.page}>
      <div className={styles.rows}>
        {ziBeiList.length > 0 ? (
          <FormRow label={t("字辈")} hint={t("请选择")} onTap={page.chooseZiBei}>
            {person.ziBei}
          </FormRow>
        ) : (
          field("ziBei", t("字辈"), 4, t("请输入字辈"))
        )}
        {field("name", t("姓名"), 10, name)}
        {choice("gender", t("性别"), genders)}
        {field("father", t("父亲"), 10, name)}
        {field("mother", t("母亲"), 10, name)}
        {field("offspring", t("子嗣"), 20, name)}
        {choice("active", t("是否健在"), [
          [1, text("是")],
          [0, text("否")],
        ])}
        <FormRow label={t("出生时间")} hint={t("请选择出生时间")} onTap={() => page.chooseTime("birthday")}>
          {person.birthday}
        </FormRow>
        {person.active === 0 && (
          <FormRow label={t("逝世时间")} hint={t("请选择逝世时间")} onTap={() => page.chooseTime("deathTime")}>
            {person.deathTime}
          </FormRow>
        )}
      </div>
      <WideButton onTap={page.save}>{t("保存")}</WideButton>
    </div>
  );
});
