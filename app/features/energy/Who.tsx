import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Missed } from "#app/widgets/Missed.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { TodayEnergyModel } from "#contract/energy.ts";
import styles from "./Who.module.css";

interface WhoProps {
  person: Pick<TodayEnergyModel, "name" | "gender" | "birthday" | "shengXiao">;
  children?: ReactNode;
}

/** Whose energy it is, at the top of a card. */
export const Who = observer(function Who({ person, children }: WhoProps) {
  return (
    <section className={styles.card}>
      <header className={styles.person}>
        <AppImage src={getShengXiaoImg(person.shengXiao)} width={48} height={48} fit="cover" />
        <div>
          <h2>
            <span>{person.name || t("未命名")}</span> <small>{person.gender === 0 ? t("乾造") : t("坤造")}</small>
          </h2>
          <p>{person.birthday}</p>
        </div>
      </header>
      {children}
    </section>
  );
});

/** Keeps their place, so that the dates below stay where they are. */
export const WhoPlaceholder = () => (
  <section className={styles.card}>
    <div className={styles.person}>
      <Missed>
        <SkeletonLoader width={48} height={48} borderRadius={24} />
        <SkeletonLoader width={160} height={20} borderRadius={4} />
      </Missed>
    </div>
  </section>
);
