import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { AppCheckbox } from "#app/widgets/choices/AppCheckbox.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import { DuanFaRule } from "./DuanFaRule.tsx";
import styles from "./QimenDuanFaPage.module.css";
import { QimenDuanFaPageState, type QimenDuanFaProps } from "./QimenDuanFaPageState.ts";

/** Picks rules of interpretation from the catalogue, and keeps them with a chart. */
export const QimenDuanFaPage = observer(function QimenDuanFaPage(props: QimenDuanFaProps) {
  const page = usePageState((opened) => new QimenDuanFaPageState(opened, props));
  return (
    <PageScaffold title={t("断法")} cardDecoration={{ background: "var(--pageBg)" }}>
      <div className={styles.page}>
        <div className={styles.cards}>
          <Catalog page={page} />
          {page.catalog.length > 0 && (
            <section className={styles.selected} data-key="qimenDuanFaSelectedCard">
              <h2>{t("已选")}</h2>
              {page.selected.length === 0 && <p>{t("暂未选择")}</p>}
              {page.selected.map((rule) => (
                <DuanFaRule key={rule.id} rule={rule} onDelete={() => page.toggle(rule)} />
              ))}
            </section>
          )}
        </div>
        <footer className={styles.bottom}>
          <WideButton onTap={() => void page.confirm()}>{t("确定")}</WideButton>
        </footer>
      </div>
    </PageScaffold>
  );
});

const Catalog = observer(function Catalog({ page }: { page: QimenDuanFaPageState }) {
  const { catalog, active } = page;
  if (catalog.length === 0)
    return (
      <section className={styles.catalog}>
        {page.hasFailed ? <RetryWidget onRetry={() => page.load()} /> : <Spinner />}
      </section>
    );
  return (
    <section className={styles.catalog} data-key="qimenDuanFaCatalogCard">
      <Levels names={page.firstLevels} chosen={active?.firstLevel} onTap={(name) => page.openTopic(name)} />
      <Levels names={page.secondLevels} chosen={active?.secondLevel} onTap={(name) => page.openRule(name)} />
      {active && (
        <div className={styles.rule} data-key="qimenDuanFaThirdLevel">
          <AppCheckbox
            value={page.isSelected(active)}
            onChanged={() => page.toggle(active)}
            size={20}
            borderWidth={1}
            radius={4}
            spacing={16}
            borderColor="#c8c8c8"
            activeColor="var(--primary)"
          >
            {active.content}
          </AppCheckbox>
        </div>
      )}
    </section>
  );
});

interface LevelsProps {
  names: readonly string[];
  chosen: string | undefined;
  onTap: (name: string) => void;
}

const Levels = ({ names, chosen, onTap }: LevelsProps) => (
  <div className={styles.levels}>
    {names.map((name) => (
      <button key={name} type="button" aria-pressed={name === chosen} onClick={() => onTap(name)}>
        {name}
      </button>
    ))}
  </div>
);
