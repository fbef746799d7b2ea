import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Card } from "#app/widgets/Card.tsx";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { type ColorSystem, outfitsFor, SCENES, SCENES_OF_CHILDREN } from "#engines/days/index.ts";
import type { EnergyPageState } from "../EnergyPageState.ts";
import { temperatureOf } from "../weatherText.ts";
import styles from "./Outfits.module.css";

interface OutfitsProps {
  page: EnergyPageState;
  isForChild: boolean;
}

/** 五行穿搭: what to wear, by the best colours of the day and the weather. */
export const Outfits = observer(function Outfits({ page, isForChild }: OutfitsProps) {
  const isInPicture = useContext(InPicture);
  // While the weather is not known, the season counts.
  const weather = page.weather.told;
  const [men, women] = outfitsFor(page.day, weather && temperatureOf(weather));
  const scenes = isForChild ? SCENES_OF_CHILDREN : SCENES;
  const { name, effect } = scenes.find((each) => each.name === page.scene) ?? SCENES[0];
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
          value={name}
          label={t("场合")}
          options={scenes.map((each) => ({ value: each.name, label: t(each.name) }))}
          onChanged={({ value }) => page.selectScene(value)}
          fontSize={16}
          backgroundColor="var(--energySceneTabBg)"
          selectedBackgroundColor="var(--energySceneTabSelectedBg)"
          selectedTextColor="var(--primary)"
          unselectedTextColor="var(--textPrimary)"
          selectedFontWeight={600}
        />
      </div>
      <div key={name} className={styles.advice}>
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
