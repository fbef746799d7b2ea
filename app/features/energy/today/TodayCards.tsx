import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { TitleContentModel, TodayEnergyModel } from "#contract/energy.ts";
import { Below } from "../Below.tsx";
import type { EnergyPageState } from "../EnergyPageState.ts";
import { DayScores } from "./DayScores.tsx";
import { LuckyColors } from "./LuckyColors.tsx";
import { Outfits } from "./Outfits.tsx";
import { PlaceAndWeather } from "./PlaceAndWeather.tsx";
import { SolarTerms } from "./SolarTerms.tsx";
import styles from "./TodayCards.module.css";

interface TodayCardsProps {
  page: EnergyPageState;
  /** Perhaps still that of another day. */
  energy: TodayEnergyModel;
}

/** All that is told of a day. */
export const TodayCards = observer(function TodayCards({ page, energy }: TodayCardsProps) {
  const isCurrent = energy === page.energyOf("today");
  const { stage, emotion, luckyNum, yi, ji, timeBlessing, solarTermWellness } = energy;
  return (
    <>
      <section className={styles.first}>
        <PlaceAndWeather page={page} />
        <Told isCurrent={isCurrent}>
          <DayScores energy={energy} />
        </Told>
      </section>
      <Below>
        {stage !== "over" && (
          <>
            <Told isCurrent={isCurrent}>
              <div className={styles.pair}>
                <Short icon="faxianri_icon" item={emotion} />
                <Short icon="faxianshuzi_icon" item={luckyNum} />
              </div>
            </Told>
            <LuckyColors day={page.day} />
            <Outfits page={page} isForChild={stage === "child"} />
          </>
        )}
        <Told isCurrent={isCurrent}>
          <Short icon="faxianyi_energy_icon" item={yi} />
          <Short icon="faxianji_energy_icon" item={ji} />
          <Short icon="faxianzhufu_icon" item={timeBlessing} />
          {solarTermWellness && <SolarTerms wellness={solarTermWellness} />}
        </Told>
      </Below>
    </>
  );
});

/** What the server told. That of another day must not be read under this date. */
const Told = ({ isCurrent, children }: { isCurrent: boolean; children: ReactNode }) => (
  <div className={styles.told} data-current={isCurrent} aria-busy={!isCurrent}>
    {children}
  </div>
);

const Short = ({ icon, item: { title, content } }: { icon: string; item: TitleContentModel }) =>
  content && (
    <section className={styles.short}>
      <h3>
        <AppImage src={`assets/icons/${icon}.png`} width={20} height={20} />
        {title}
      </h3>
      <p>{content}</p>
    </section>
  );
