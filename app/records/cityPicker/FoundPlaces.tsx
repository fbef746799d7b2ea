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

/** The text in pieces: each place where the word stands, across levels too, and what lies between. */
function partsOf(text: string, word: string) {
  const characters = Array.from(word, (character) => character.replace(/[\\^$.*+?()[\]{}|]/, "\\$&"));
  const pieces = text.split(new RegExp(`(${characters.join("[省市区區县縣]?-?")})`, "i"));
  let start = 0;
  return pieces.map((piece, place) => {
    const part = { start, text: piece, isWord: place % 2 === 1 };
    start += piece.length;
    return part;
  });
}
