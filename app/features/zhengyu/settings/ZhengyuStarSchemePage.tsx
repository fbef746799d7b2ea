/*
 * Draws the table of schemes that kind picks and saves the tapped row under the setting of the
 * same name within pz. What is stored is the position of the row, counted from zero, so the order
 * of the rows is part of the saved data: moving a row changes what existing settings mean.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { RoundMark } from "#app/widgets/choices/RoundMark.tsx";
import { useClosingChoice } from "#app/widgets/choices/useClosingChoice.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { chooseSetting } from "#app/widgets/settings/chooseSetting.ts";
import { KnownSettings } from "#app/widgets/settings/KnownSettings.tsx";
import { type SchemeKind, schemes } from "./schemes.ts";
import styles from "./ZhengyuStarSchemePage.module.css";

/** One of the tables of stars, a row a scheme. It closes with the one that was tapped. */
export const ZhengyuStarSchemePage = observer(function ZhengyuStarSchemePage({ kind }: { kind: SchemeKind }) {
  const { title, columns, rows } = schemes[kind];
  // A function and not a value, so that each call reads the config as it is then. Called while
  // rendering, it also makes the observer follow the setting.
  const chosen = () => locator.get(SettingController).config.pz[kind];
  // The setting's name is put together from kind, and the cast switches off the type check on the
  // value, so nothing here but the row index vouches for it.
  const choose = useClosingChoice<number>(chosen, (scheme) =>
    chooseSetting(`pz.${kind}`, scheme as never, { immediateSave: true }),
  );
  // A row is one string with a character for each column: the character at place 0 stands under
  // the first heading, that at place 1 under the second. The string is also the key, so no two
  // schemes of a table may be equal.
  return (
    <PageScaffold title={t(title)}>
      <KnownSettings>
        <div className={styles.table}>
          <div className={styles.header}>
            {columns.map((column) => (
              <b key={column}>{t(column)}</b>
            ))}
          </div>
          {rows.map((stars, scheme) => (
            <button
              key={stars}
              type="button"
              className={styles.scheme}
              aria-pressed={scheme === chosen()}
              onClick={() => choose(scheme)}
            >
              {columns.map((column, place) => (
                <span key={column}>{t(stars.charAt(place))}</span>
              ))}
              <RoundMark isOn={scheme === chosen()} />
            </button>
          ))}
        </div>
      </KnownSettings>
    </PageScaffold>
  );
});
