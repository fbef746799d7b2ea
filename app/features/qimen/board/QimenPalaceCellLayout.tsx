import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { PalaceSigns, Sign } from "./palaceSigns.ts";
import styles from "./QimenPalaceCellLayout.module.css";

/** The texts of one palace, each in its place. */
export const QimenPalaceCellLayout = observer(function QimenPalaceCellLayout({
  signs,
  isPurple,
}: {
  signs: PalaceSigns;
  /** Whether 迫, 墓 and 刑 are purple in place of red. */
  isPurple: boolean;
}) {
  return (
    <span className={styles.cell} data-purple={isPurple}>
      <span className={styles.earthGod}>{signs.earthGod && <SignText sign={signs.earthGod} />}</span>
      <span className={styles.hiddenStem}>{signs.hiddenStem}</span>
      <span className={styles.god}>
        <SignText sign={signs.god} />
      </span>
      <span className={styles.tags}>
        {signs.isHorse && <span className={styles.horse}>{t("马")}</span>}
        {signs.isVoid && <span className={styles.void}>{t("空")}</span>}
      </span>
      <Status place={styles.starStatus} text={signs.starStatus} />
      <Status place={styles.heavenGrowth} text={signs.heavenGrowth} />
      <Signs place={styles.star} signs={signs.star} />
      <Signs place={styles.heavenStems} signs={signs.heavenStems} />
      <Status place={styles.doorStatus} text={signs.doorStatus} />
      <Status place={styles.earthGrowth} text={signs.earthGrowth} />
      <span className={styles.door}>
        <SignText sign={signs.door} />
      </span>
      <Signs place={styles.earthStems} signs={signs.earthStems} />
    </span>
  );
});

const SignText = ({ sign: { text, color, isUnderlined } }: { sign: Sign }) => (
  <span data-underlined={isUnderlined} style={{ color }}>
    {text}
  </span>
);

const Signs = ({ place, signs }: { place: string | undefined; signs: readonly Sign[] }) => (
  <span className={place}>
    {signs.map((sign) => (
      <SignText key={sign.text} sign={sign} />
    ))}
  </span>
);

const BAD = new Set(["迫", "墓", "刑"]);

/** How something fares, in small letters; what is bad stands out. */
const Status = observer(function Status({
  place,
  text = "",
}: {
  place: string | undefined;
  text?: string | undefined;
}) {
  return (
    <span className={place}>
      {Array.from(text, (character, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a text is its characters in their order
        <span key={i} data-bad={BAD.has(character)}>
          {t(character)}
        </span>
      ))}
    </span>
  );
});
