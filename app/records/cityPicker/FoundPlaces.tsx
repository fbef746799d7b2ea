import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { CityPickerResult } from "./CityPickerResult.ts";
import styles from "./FoundPlaces.module.css";

interface FoundPlacesProps {
  word: string;
  places: readonly CityPickerResult[];
  onChoose: (place: CityPickerResult) => void;
}

/** What a search found, with the word marked in each address. */
export const FoundPlaces = observer(({ word, places, onChoose }: FoundPlacesProps) => (
  <div className={styles.list}>
    {places.length === 0 && <p className={styles.none}>{t("未查询到相关地点")}</p>}
    {places.map((place) => (
      <button key={place.address} type="button" className={styles.place} onClick={() => onChoose(place)}>
        {partsOf(place.address.replaceAll("_", "-"), word).map(({ start, text, isWord }) =>
          isWord ? <mark key={start}>{text}</mark> : text,
        )}
      </button>
    ))}
  </div>
));

/** The text in pieces: each place where the word stands, in whatever case, and what lies between. */
function partsOf(text: string, word: string) {
  const parts: { start: number; text: string; isWord: boolean }[] = [];
  const [lowText, lowWord] = [text.toLowerCase(), word.toLowerCase()];
  let start = 0;
  while (start < text.length) {
    const next = lowText.indexOf(lowWord, start);
    const isWord = next === start;
    const end = isWord ? start + word.length : next < 0 ? text.length : next;
    parts.push({ start, text: text.slice(start, end), isWord });
    start = end;
  }
  return parts;
}
