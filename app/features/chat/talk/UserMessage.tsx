/*
 * Draws one message of the user as an article, with the picture of the record's zodiac animal
 * beside the text. When getShengXiaoImg finds nothing for that animal, 龙 takes its place.
 */
import { observer } from "mobx-react-lite";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import type { ChatMessage } from "./ChatMessage.ts";
import styles from "./Message.module.css";

interface UserMessageProps {
  message: ChatMessage;
  /** Of the record. */
  animal: string;
}

export const UserMessage = observer(function UserMessage({ message, animal }: UserMessageProps) {
  return (
    <article className={styles.user}>
      <p>{message.content}</p>
      <span className={styles.avatar}>
        <AppImage src={getShengXiaoImg(animal) || getShengXiaoImg("龙")} width={36} height={36} />
      </span>
    </article>
  );
});
