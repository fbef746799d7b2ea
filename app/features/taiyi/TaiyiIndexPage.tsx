/*
 * Collects what a new chart needs and has the server store it. MomentForm yields the moment, the
 * fields inside it set the method, and the switch decides about midnight. On start all three are
 * merged into one request. A stored record opens on its detail page, where it is charted.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { MomentForm } from "#app/records/moment/MomentForm.tsx";
import { CustomSwitch } from "#app/widgets/choices/CustomSwitch.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import type { TaiyiStartRequest } from "#contract/taiyi.ts";
import { LIFE } from "#engines/taiyi/index.ts";
import type { ChosenMethod } from "./methods.ts";
import { TaiyiApi } from "./TaiyiApi.ts";
import styles from "./TaiyiIndexPage.module.css";
import { TaiyiMethodFields } from "./TaiyiMethodFields.tsx";

/** Where a Taiyi chart begins: a moment, or a birth in 命法, and how it is counted. */
export const TaiyiIndexPage = observer(function TaiyiIndexPage() {
  const page = usePage();
  // The gender is sent with the others even while its field is hidden, so it needs a value from
  // the start.
  const [method, setMethod] = useState<ChosenMethod>({ panStyle: 3, algorithm: 1, gender: 0 });
  // Undefined until the switch is touched, which is different from 0, a switch turned off by hand.
  const [chosen, setZiShiWeiMing] = useState<0 | 1>();
  // A function, so that the setting is looked up again at each render and at the start, and not
  // frozen when the page opens. With `??` a chosen 0 still wins over a setting of 1; `||` would
  // lose it.
  const ziShiWeiMing = () => chosen ?? locator.get(SettingController).config.ziShiWeiMing;
  return (
    <PageScaffold
      title={t("太乙神数")}
      rightIcon="history"
      rightText={t("记录")}
      onRightTap={() => void locator.get(Navigator).push("/taiyi/record")}
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      <MomentForm
        sun="zhenTaiYangShi"
        isForOnce
        isBirth={method.panStyle === LIFE}
        onStart={(moment) => startRecord(page, { ...moment, ...method, ziShiWeiMing: ziShiWeiMing() })}
      >
        <TaiyiMethodFields method={method} onChanged={(changes) => setMethod({ ...method, ...changes })} />
        <hr />
        <div className={styles.midnight}>
          <p>
            <b>{t("子时为明")}</b>
            <span>{t("开启后23点为下一天")}</span>
          </p>
          <CustomSwitch
            value={ziShiWeiMing() === 1}
            label={t("子时为明")}
            onChanged={(isOn) => setZiShiWeiMing(isOn ? 1 : 0)}
          />
        </div>
      </MomentForm>
    </PageScaffold>
  );
});

/** Whoever has left the page meanwhile finds the chart among the records. */
async function startRecord(page: Page, start: TaiyiStartRequest) {
  // Tells the form whether a record was made: false after a refusal, whose message is shown, and
  // true otherwise.
  const { success, data, msg } = await TaiyiApi.start(start);
  if (!success) {
    SnackbarUtil.showError(msg || t("开始排盘失败"));
    return false;
  }
  // The page can be closed while the server answers. Pushing the chart then would pull the user
  // away from wherever they went, yet the result is still true, because the record exists.
  if (page.isOpen) void locator.get(Navigator).push("/taiyi/detail", { parameters: { recordId: data } });
  return true;
}
