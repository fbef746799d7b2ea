import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { FilterOptionButton } from "#app/widgets/choices/FilterOptionButton.tsx";
import { isToldTo, RELATIONS } from "#engines/days/index.ts";
import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import { activityGroups } from "./activityGroups.ts";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import styles from "./DiscoverFilterSheet.module.css";
import { canSeek, clearFilters, toggleChoice, withBasis, withType } from "./DiscoverFilterState.ts";

/** Asks which days the calendar shall mark. It follows every tap, so there is nothing to confirm. */
export const showDiscoverFilterSheet = (calendar: DiscoverCalendarState) =>
  locator.get(Navigator).show<void>(<DiscoverFilterSheet calendar={calendar} />, { kind: "panel" });

const DiscoverFilterSheet = observer(function DiscoverFilterSheet({ calendar }: { calendar: DiscoverCalendarState }) {
  const { filter } = calendar;
  const Tab = tabs[filter.activeTab];
  return (
    <section className={styles.panel}>
      <h2 hidden>{t("择日")}</h2>
      <Radio
        value={filter.activeTab}
        options={{ lifeYiJi: t("生活宜忌"), ganZhi: t("选择干支"), ganZhiRelation: t("干支关系") }}
        onChanged={(activeTab) => calendar.setFilter({ ...filter, activeTab })}
      />
      <div className={styles.content}>
        <Tab calendar={calendar} />
      </div>
      <footer className={styles.footer}>
        <button type="button" data-key="reset" onClick={() => calendar.setFilter(clearFilters(filter))}>
          {t("重置")}
        </button>
      </footer>
    </section>
  );
});

interface TabProps {
  calendar: DiscoverCalendarState;
}

const LifeYiJi = observer(function LifeYiJi({ calendar }: TabProps) {
  const { filter } = calendar;
  const stage = calendar.record?.pillars?.stage;
  return (
    <>
      {calendar.hasOwnLists && (
        <Row title={t("宜忌依据")}>
          <Radio
            value={filter.yiJiBasis}
            options={{ baziChart: t("八字命盘"), traditionalAlmanac: t("传统黄历") }}
            onChanged={(basis) => calendar.setFilter(withBasis(filter, basis))}
          />
        </Row>
      )}
      {filter.yiJiBasis === "baziChart" && <p className={styles.note}>{t("按当日十神推算，仅供参考")}</p>}
      <Row title={t("宜忌方向")}>
        <Radio
          value={filter.yiJiType}
          options={{ yi: t("宜"), ji: t("忌") }}
          onChanged={(yiJiType) => calendar.setFilter(withType(filter, yiJiType))}
        />
      </Row>
      {activityGroups[filter.yiJiBasis].map(({ title, items }) => (
        <Options
          key={title}
          title={t(title)}
          items={items.filter((activity) => canSeek(activity, filter.yiJiType) && isToldTo(stage, activity))}
          kind="selectedActivities"
          calendar={calendar}
        />
      ))}
    </>
  );
});

const GanZhi = observer(function GanZhi({ calendar }: TabProps) {
  return (
    <>
      <Options title={t("日干")} items={HeavenStem.names} kind="selectedGan" columns={5} calendar={calendar} />
      <Options title={t("日支")} items={EarthBranch.names} kind="selectedZhi" columns={5} calendar={calendar} />
    </>
  );
});

const GanZhiRelation = observer(function GanZhiRelation({ calendar }: TabProps) {
  return (
    <>
      {!calendar.record && <p className={styles.note}>{t("需与命盘对照：新增档案后才会标出日子")}</p>}
      <section>
        <h3 className={styles.title}>{t("选择")}</h3>
        <Radio
          value={calendar.filter.relationPillar}
          options={{ year: t("年柱"), month: t("月柱"), day: t("日柱") }}
          onChanged={(relationPillar) => calendar.setFilter({ ...calendar.filter, relationPillar })}
        />
      </section>
      <Options
        title={t("干支")}
        items={RELATIONS.ganZhi.toReversed()}
        kind="selectedRelationTypes"
        calendar={calendar}
      />
      <Options title={t("天干")} items={RELATIONS.tianGan} kind="selectedRelationTypes" calendar={calendar} />
      <Options title={t("地支")} items={RELATIONS.diZhi} kind="selectedRelationTypes" calendar={calendar} />
    </>
  );
});

const tabs = { lifeYiJi: LifeYiJi, ganZhi: GanZhi, ganZhiRelation: GanZhiRelation };

interface RadioProps<Value extends string> {
  value: Value;
  options: Readonly<Record<Value, string>>;
  onChanged: (value: Value) => void;
}

const Radio = <Value extends string>({ value, options, onChanged }: RadioProps<Value>) => (
  <AppRadio
    value={value}
    options={Object.entries<string>(options).map(([value, label]) => ({ value, label }))}
    onChanged={(option) => onChanged(option.value as Value)}
    height={32}
    fontSize={14}
  />
);

const Row = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.row}>
    <h3 className={styles.title}>{title}</h3>
    <div>{children}</div>
  </div>
);

interface OptionsProps extends TabProps {
  title: string;
  items: readonly string[];
  kind: Parameters<typeof toggleChoice>[1];
  columns?: number;
}

const Options = observer(function Options({ title, items, kind, columns = 3, calendar }: OptionsProps) {
  const { filter } = calendar;
  return (
    <section aria-label={title}>
      <h3 className={styles.title}>{title}</h3>
      <div className={styles.options} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
        {items.map((item) => (
          <FilterOptionButton
            key={item}
            label={t(item)}
            selected={filter[kind].includes(item)}
            onTap={() => calendar.setFilter(toggleChoice(filter, kind, item))}
          />
        ))}
      </div>
    </section>
  );
});
