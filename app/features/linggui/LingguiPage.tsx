import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { genders } from "#app/records/form/genders.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { EarthBranch } from "#engines/kairal/index.ts";
import { AcupointTable } from "./AcupointTable.tsx";
import { acupointColors } from "./acupointColors.ts";
import styles from "./LingguiPage.module.css";
import { LingguiPageState } from "./LingguiPageState.ts";
import { showAcupointSheet } from "./showAcupointSheet.tsx";

/** 灵龟八法: which acupoint each double hour of a week opens. */
export const LingguiPage = observer(function LingguiPage() {
  const page = usePageState(() => new LingguiPageState());
  const { present, next, marked } = page;
  const [ofPresent, ofNext] = acupointColors();
  const choose = async () => {
    const acupoint = await showAcupointSheet(marked);
    if (acupoint) page.mark(acupoint);
  };
  return (
    <PageScaffold title={t("灵龟八法")} cardDecoration={{ background: "var(--pageBg)" }}>
      <div className={styles.page} style={{ "--present": ofPresent, "--next": ofNext } as CSSProperties}>
        <dl className={styles.hours}>
          <div>
            <dt>{t("当前时辰：@hour", { hour: `${page.dayPillar}${t("日")}${hourName(present.hour)}` })}</dt>
            <dd data-time="present">{t(page.acupointAt(present))}</dd>
          </div>
          <div>
            <dt>{t("下个时辰：@hour", { hour: hourName(next.hour) })}</dt>
            <dd data-time="next">{t(page.acupointAt(next))}</dd>
          </div>
        </dl>
        <section className={styles.week}>
          <div className={styles.choices}>
            <CodeRadio
              value={page.gender}
              options={genders}
              label={t("性别")}
              width={122}
              onChanged={(gender) => page.chooseGender(gender)}
            />
            <button type="button" className={styles.marked} data-key="marked" onClick={choose}>
              {t("当前所选穴位：")}
              <b>{t(marked)}</b>
              <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
            </button>
          </div>
          <AcupointTable page={page} />
          <p className={styles.rule}>{t("按灵龟八法推算；余数为五时，男取照海，女取内关。不作医疗建议。")}</p>
        </section>
      </div>
    </PageScaffold>
  );
});

const hourName = (hour: number) => `${EarthBranch.names[hour]}${t("时")}`;
