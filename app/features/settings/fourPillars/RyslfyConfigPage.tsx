import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { RoundMark } from "#app/widgets/choices/RoundMark.tsx";
import { useClosingChoice } from "#app/widgets/choices/useClosingChoice.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { RULING_STEMS } from "#engines/bazi/index.ts";
import styles from "./RyslfyConfigPage.module.css";

/** Which book says how the stems of a month share its days. */
export const RyslfyConfigPage = observer(function RyslfyConfigPage() {
  const settings = locator.get(SettingController);
  const choose = useClosingChoice(
    () => settings.config.ryslfy,
    (ryslfy) => settings.updateField({ ryslfy }, { immediateSave: true }),
  );
  return (
    <PageScaffold title={t("人元司令分野")} cardDecoration={{ background: "var(--pageBg)" }}>
      <div className={styles.books}>
        {RULING_STEMS.map(({ name, months }, place) => {
          const book = (place + 1) as SettingConfig["ryslfy"];
          const isChosen = settings.config.ryslfy === book;
          return (
            <button
              key={name}
              type="button"
              className={styles.book}
              data-key={book}
              aria-pressed={isChosen}
              onClick={() => choose(book)}
            >
              <span className={styles.name}>
                {t(name)}
                <RoundMark isOn={isChosen} />
              </span>
              {months.map(({ branch, stems }) => (
                <span key={branch} className={styles.month}>
                  <i>{branch}</i>
                  {stems.map(({ stem, days }) => (
                    <span key={stem}>{t("@stem@days日", { stem, days })}</span>
                  ))}
                </span>
              ))}
            </button>
          );
        })}
      </div>
    </PageScaffold>
  );
});
