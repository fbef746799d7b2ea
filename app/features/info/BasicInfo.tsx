import { observer } from "mobx-react-lite";
import { MASK } from "#app/charts/detail/mask.ts";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import styles from "./BasicInfo.module.css";

interface BasicInfoProps {
  record: ShownRecord;
  info: ArchiveInfo;
}

/** When and where somebody was born, and what the calendar says of that moment. */
export const BasicInfo = observer(function BasicInfo({ record, info }: BasicInfoProps) {
  const { isMingRen, isAnonymous: isHidden } = record;
  const { gender, age, shengxiao, birthJieQi = [], birthQianHouJieQi = [] } = info;
  const shown = (fact: string | undefined) => (isHidden ? MASK : fact);
  return (
    <div className={styles.card}>
      <dl className={styles.summary}>
        {gender !== undefined && <Fact label={t("性别：")} value={gender === 0 ? t("男") : t("女")} />}
        {!isMingRen && age && <Fact label={t("年龄：")} value={`${age}${t("岁")}`} />}
        <Fact label={t("生肖：")} value={shengxiao} />
      </dl>
      <dl className={styles.rows}>
        <Fact label={t("北京时间：")} value={shown(info.bjTime)} />
        <Fact label={t("真太阳时：")} value={shown(info.ztime)} />
        <Fact label={t("出生地区：")} value={shown(info.birthAddress)} />
        <Fact label={t("人元司令分野：")} value={info.ryslfy} />
        {!isHidden && birthJieQi.length > 0 && (
          <div>
            <dt>{t("出生节气：")}</dt>
            <dd>
              {birthJieQi.map((piece, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: pieces of one line
                <span key={place} className={styles.piece}>
                  {tWords(piece)}
                </span>
              ))}
            </dd>
          </div>
        )}
      </dl>
      {!isHidden && birthQianHouJieQi.length > 0 && (
        <dl className={styles.terms}>
          {birthQianHouJieQi.map((term) => {
            const [name = "", time = ""] = term.split("：");
            return <Fact key={term} label={`${t(name)}：`} value={time} />;
          })}
        </dl>
      )}
      <dl className={styles.pairs}>
        <Fact label={t("命主五行：")} value={info.mingZhuWuXing} />
        <Fact label={t("天运五行：")} value={info.tianYunWuXing} />
        <Fact label={t("星座：")} value={info.xingZuo} />
        <Fact label={t("星宿：")} value={info.xingXiu} />
        <Fact label={t("胎元：")} value={info.taiYuan} />
        <Fact label={t("空亡：")} value={info.kongWang} />
        {info.mingGong && <Fact label={t("命宫：")} value={info.mingGong} />}
        <Fact label={t("胎息：")} value={info.taiXi} />
        {info.shenGong && <Fact label={t("身宫：")} value={info.shenGong} />}
        <Fact label={t("命卦：")} value={info.mingGua} />
      </dl>
    </div>
  );
});

const Fact = observer(function Fact({ label, value = "" }: { label: string; value?: string | undefined }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>{tWords(value)}</dd>
    </div>
  );
});
