import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { ChoiceText } from "#app/charts/fourPillars/judgements/ChoiceText.tsx";
import type { ExplainedChoice } from "#app/charts/fourPillars/judgements/ExplainedChoice.ts";
import {
  editCombination,
  editPattern,
  editRoles,
  editStrength,
} from "#app/charts/fourPillars/judgements/editJudgements.ts";
import { XiJiTiles } from "#app/charts/fourPillars/judgements/XiJiTiles.tsx";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Card } from "#app/widgets/Card.tsx";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import styles from "./Judgements.module.css";

interface JudgementProps {
  record: ShownRecord;
  info: ArchiveInfo;
}

/** 强弱 and 喜忌: how strong the day stem is, and which elements are good for it. */
export const QiangRuoXiJi = observer(function QiangRuoXiJi(props: JudgementProps & { element: ExplainedChoice }) {
  const { record, info, element } = props;
  const strength = (
    <>
      <small className={styles.hint}>{t("根据选择的强弱配置规则或自定义")}</small>
      <Edit label={t("强弱")} onTap={() => editStrength(record, info)}>
        {t(info.qiangRuo ?? "")}
      </Edit>
    </>
  );
  return (
    <Card title={t("强弱")} tools={strength}>
      <header className={styles.roles}>
        <h3>{t("喜忌")}</h3>
        <Edit label={t("喜忌")} onTap={() => editRoles(record, info)}>
          {t("编辑")}
        </Edit>
      </header>
      {info.xiJiList && (
        <>
          <XiJiTiles items={info.xiJiList} chosen={element.name} onSelect={(name) => element.choose(name)} />
          <ChoiceText choice={element} />
        </>
      )}
    </Card>
  );
});

/** 格局 */
export const GeJu = observer(function GeJu({ record, info }: JudgementProps) {
  const pattern = (
    <Edit label={t("格局")} onTap={() => editPattern(record, info)}>
      {t(info.geJu ?? "")}
    </Edit>
  );
  return (
    <Card title={t("格局")} tools={pattern}>
      {info.geJuExplain && <p className={styles.reason}>{info.geJuExplain}</p>}
    </Card>
  );
});

/** 十神组合 */
export const ShiShenZuHe = observer(function ShiShenZuHe({ record, info }: JudgementProps) {
  const combination = (
    <Edit label={t("十神组合")} onTap={() => editCombination(record, info)}>
      {t(info.shiShenZuHe ?? "")}
    </Edit>
  );
  return (
    <Card title={t("十神组合")} tools={combination}>
      {info.shiShenZuHeExplain && <p className={styles.reason}>{info.shiShenZuHeExplain}</p>}
    </Card>
  );
});

interface EditProps {
  /** What is judged. */
  label: string;
  onTap: () => void;
  children: ReactNode;
}

/** What holds now, and the way to judge otherwise. */
const Edit = ({ label, onTap, children }: EditProps) => (
  <button type="button" className={styles.edit} aria-label={`${label} ${children}`} onClick={onTap}>
    {children}
    <AppImage src="assets/icons/right_icon.png" width={12} height={12} />
  </button>
);
