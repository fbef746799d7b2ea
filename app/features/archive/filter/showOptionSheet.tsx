import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { OptionGrid } from "./OptionGrid.tsx";
import { showFilterSheet } from "./showFilterSheet.tsx";
import styles from "./showOptionSheet.module.css";

interface OptionSheet {
  title: string;
  /** Options of one kind stand under a heading, unless there is only one kind. */
  groups: readonly { readonly heading?: string; readonly options: readonly string[]; readonly columns: number }[];
  chosen: readonly string[];
}

/** Asks for one option; an empty text takes back whatever was chosen here. */
export const showOptionSheet = (sheet: OptionSheet) => showFilterSheet<string>(<Options {...sheet} />);

const Options = observer(function OptionSheet({ title, groups, chosen }: OptionSheet) {
  const page = usePage();
  return (
    <SheetFrame title={title} confirmText={t("清空")} onConfirm={() => page.close("")}>
      <div className={styles.groups}>
        {groups.map(({ heading, options, columns }) => (
          <section key={heading ?? ""}>
            {heading && <h3>{t(heading)}</h3>}
            <OptionGrid options={options} columns={columns} chosen={chosen} onTap={(option) => page.close(option)} />
          </section>
        ))}
      </div>
    </SheetFrame>
  );
});
