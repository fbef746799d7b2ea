import { observer } from "mobx-react-lite";
import { ColoredSigns } from "#app/charts/fourPillars/ColoredSigns.tsx";
import { birthPlaces } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { t } from "#app/core/i18n/t.ts";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { pillarNames } from "#contract/birthOf.ts";
import type { KxianData } from "#contract/lifeCurve.ts";
import styles from "./PersonHead.module.css";

interface PersonHeadProps {
  person: KxianData;
  onSwitch: () => void;
}

/** Whose curve it is, and a way to somebody else. */
export const PersonHead = observer(function PersonHead({ person, onSwitch }: PersonHeadProps) {
  const { name, gender, shengXiao, birthday, tiangan, dizhi } = person;
  const pillars = pillarNames({ tianGan: tiangan, diZhi: dizhi });
  return (
    <section className={styles.card}>
      <div className={styles.person}>
        <AppImage src={getShengXiaoImg(shengXiao)} width={48} height={48} alt={shengXiao} />
        <h2>{name || t("未命名")}</h2>
        <span className={styles.gender}>{gender === 0 ? t("乾造") : t("坤造")}</span>
        <button type="button" className={styles.switch} data-key="switch" onClick={onSwitch}>
          <Icon name="swap" size={14} line={2.2} />
          {t("切换")}
        </button>
        <p>{birthday}</p>
      </div>
      <dl className={styles.pillars}>
        {birthPlaces.map((column, place) => (
          <div key={column}>
            <dt>{t(column)}</dt>
            <dd>
              <ColoredSigns text={pillars[place] ?? "-"} />
            </dd>
          </div>
        ))}
      </dl>
    </section>
  );
});
