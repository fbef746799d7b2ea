import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { TextBox } from "#app/widgets/TextBox.tsx";
import type { YearGanZhi } from "#contract/lifeYears.ts";
import { DA_XIAN, LIU_NIAN, type LifeEvent, LONGEST_EVENT } from "#contract/notes.ts";
import type { ShownRecord } from "../../detail/ShownRecord.ts";
import { LifeEventDraft } from "./LifeEventDraft.ts";
import styles from "./showCreateLifeEventDialog.module.css";
import { YearWheel } from "./YearWheel.tsx";

/**
 * Writes down something that happened in a life, or changes what was written; `event` is what is known of it. The sheet
 * saves by itself, and then `ShownRecord.savedNotes` grows. A Ziwei chart brings its decades along.
 */
export async function showCreateLifeEventDialog(
  record: ShownRecord,
  event: Partial<LifeEvent> = {},
  decades?: readonly YearGanZhi[],
) {
  if (record.isReadOnly) return;
  const types = await locator.get(AppController).dictionaryOf("eventType");
  if (!types) return SnackbarUtil.showError(t("加载失败，请重试"));
  const sheet = <LifeEventSheet types={types} open={() => new LifeEventDraft(record, event, decades)} />;
  await locator.get(Navigator).show(sheet, { kind: "sheet" });
}

interface LifeEventSheetProps {
  types: readonly string[];
  open: () => LifeEventDraft;
}

const LifeEventSheet = observer(function LifeEventSheet({ types, open }: LifeEventSheetProps) {
  const page = usePage();
  const draft = usePageState(open);
  const period = draft.periodType === DA_XIAN ? t("大限") : t("大运");
  const save = async () => {
    if (await draft.save()) page.close();
  };
  return (
    <SheetFrame
      title={draft.isNew ? t("新建人生关键事件") : t("编辑人生关键事件")}
      isFilled={draft.isChanged}
      onConfirm={save}
    >
      <div className={styles.body}>
        <AppRadio
          value={String(draft.yearType)}
          options={[
            { value: String(draft.periodType), label: period },
            { value: String(LIU_NIAN), label: t("流年") },
          ]}
          onChanged={({ value }) => draft.changeYearType(Number(value))}
          height={40}
        />
        <Chips
          look="tile"
          columns={4}
          options={types}
          value={draft.type}
          onSelect={(type) => {
            draft.type = type;
          }}
        />
        <YearWheel key={draft.yearType} label={draft.yearType === LIU_NIAN ? t("流年") : period} years={draft.years} />
        <TextBox
          label={t("事件内容")}
          hint={t("请输入事件内容")}
          value={draft.content}
          onChanged={(content) => {
            draft.content = content;
          }}
          limit={LONGEST_EVENT}
          height={120}
        />
      </div>
    </SheetFrame>
  );
});
