import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { ClassicExplainCard } from "./ClassicExplainCard.tsx";
import { InquiryView } from "./InquiryView.tsx";
import type { ReadingState } from "./ReadingState.ts";
import { TextCard } from "./TextCard.tsx";

/** What the old books say of the stars in the palace. */
export const ClassicSections = observer(function ClassicSections({ reading }: { reading: ReadingState }) {
  return (
    <InquiryView inquiry={reading.classics}>
      {(told) =>
        told.length ? (
          told.map(({ asked, answer }) => (
            <ClassicExplainCard key={asked.key} asked={asked} text={answer} isAlone={told.length === 1} />
          ))
        ) : (
          <TextCard title={t("古籍参考")}>{t("暂无解释")}</TextCard>
        )
      }
    </InquiryView>
  );
});
