import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { ACUPOINTS } from "#engines/linggui/index.ts";
import styles from "./showAcupointSheet.module.css";

/** Asks which acupoint is to be marked; yields nothing when it stays as it is. */
export const showAcupointSheet = (marked: string) =>
  locator.get(Navigator).show<string>(<AcupointSheet marked={marked} />, { kind: "sheet" });

const AcupointSheet = observer(function AcupointSheet({ marked }: { marked: string }) {
  const page = usePage();
  return (
    <SheetFrame title={t("查看穴位")}>
      <div className={styles.acupoints}>
        <Chips options={ACUPOINTS} value={marked} columns={4} height={52} onSelect={(name) => page.close(name)} />
      </div>
    </SheetFrame>
  );
});
