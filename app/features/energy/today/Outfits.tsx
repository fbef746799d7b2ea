import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Card } from "#app/widgets/Card.tsx";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { WeatherDailyModel } from "#contract/energy.ts";
import { type ColorSystem, outfitsFor, SCENES } from "#engines/days/index.ts";
import { temperatureOf } from "../weatherText.ts";
import styles from "./Outfits.module.css";

interface OutfitsProps {
  day: number;
  /** While it is not known, the season counts. */
  weather: WeatherDailyModel | undefined;
  /** Where the clothes are worn. */
  scene: string;
  onSceneChanged: (scene: string) => void;
}

/** 五行穿搭: what to wear, by the best colours of the day and the weather. */
export const Outfits = observer(function Outfits({ day, weather, scene, onSceneChanged }: OutfitsProps) {
  const isInPicture = useContext(InPicture);
  const [men, women] = outfitsFor(day, weather && temperatureOf(weather));
  const { name, effect } = SCENES.find((each) => each.name === scene) ?? SCENES[0];
  const advice = (who: string, { system, garments }: typeof men) =>
    t("@who：今日宜以@colors点亮@scene搭配，@effect。@garments", {
      who,
      colors: shadeNames(system).slice(0, 3).join("、"),
      scene: t(name),
      effect: t(effect),
      garments: t(garments),
    });
  return (
    <Card title={t("五行穿搭")} tools={<small className={styles.hint}>{t("结合大吉幸运色，提供穿搭建议")}</small>}>
      <ColorCard system={men.system} />
      <ColorCard system={women.system} />
      <div inert={isInPicture}>
        <AppRadio
          value={scene}
          label={t("场合")}
          options={SCENES.map((each) => ({ value: each.name, label: t(each.name) }))}
          onChanged={({ value }) => onSceneChanged(value)}
          fontSize={16}
          backgroundColor="var(--energySceneTabBg)"
          selectedBackgroundColor="var(--energySceneTabSelectedBg)"
          selectedTextColor="var(--primary)"
          unselectedTextColor="var(--textPrimary)"
          selectedFontWeight={600}
        />
      </div>
      <div key={scene} className={styles.advice}>
        <p>{advice(t("男"), men)}</p>
        <p>{advice(t("女"), women)}</p>
        <div>
          <AppImage src="assets/images/energy/dress_male.png" width="100%" height={160} />
          <AppImage src="assets/images/energy/dress_female.png" width="100%" height={160} />
        </div>
      </div>
    </Card>
  );
});

const shadeNames = ({ shades }: ColorSystem) => shades.map(([name]) => t(name));

const ColorCard = observer(function ColorCard({ system }: { system: ColorSystem }) {
  return (
    <section className={styles.color}>
      <h4>{`${t(system.name)}：${t(system.keywords)}`}</h4>
      <p>{t(system.description)}</p>
      <ul>
        {system.shades.map(([name, color]) => (
          <li key={name}>
            <span style={{ background: color }} />
            {t(name)}
          </li>
        ))}
      </ul>
    </section>
  );
});
