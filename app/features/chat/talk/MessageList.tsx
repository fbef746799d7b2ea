import { observer } from "mobx-react-lite";
import { type RefObject, type UIEvent, useEffect, useLayoutEffect, useRef } from "react";
import { t } from "#app/core/i18n/t.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import { Unseen } from "#app/widgets/Unseen.tsx";
import type { ChatPageState } from "../ChatPageState.ts";
import { AiMessage } from "./AiMessage.tsx";
import type { ChatMessage } from "./ChatMessage.ts";
import type { Conversation } from "./Conversation.ts";
import styles from "./MessageList.module.css";
import { UserMessage } from "./UserMessage.tsx";

/** So near the oldest message earlier ones are fetched. */
const NEAR = 30;

/** Loads on where the older end of a box is in sight. Such a box counts its way back from the newest message. */
function loadOlder(box: HTMLElement, { history, isSending }: Conversation) {
  const isNear = box.scrollHeight - box.clientHeight + box.scrollTop < NEAR;
  if (isNear && !isSending && !history.hasFailed) void history.loadNext();
}

/**
 * Whoever asks sees what comes of it, wherever they were reading before: the end of the talk, and of an answer that is
 * higher than the box its beginning.
 */
function useAnswerInSight(box: RefObject<HTMLElement | null>, last: ChatMessage | undefined) {
  const awaited = useRef<string>(undefined);
  useLayoutEffect(() => {
    const view = box.current;
    const answer = view?.querySelector("article:last-of-type");
    if (!view || !answer || !last) return;
    if (last.state === "loading" && awaited.current !== last.id) {
      awaited.current = last.id;
      view.scrollTop = 0;
    }
    const above = view.getBoundingClientRect().top - answer.getBoundingClientRect().top;
    if (awaited.current !== last.id || view.scrollTop <= -1 || above <= 0) return;
    // Once: whoever scrolls on to the end reads along there.
    awaited.current = undefined;
    view.scrollTop = -above;
  }, [box, last]);
}

/**
 * All messages, the newest at the bottom. The browser keeps the place: the box is laid out from its end, so that it opens
 * there, follows an answer that grows, and stands still when somebody reads above or older messages come.
 */
export const MessageList = observer(function MessageList({ page }: { page: ChatPageState }) {
  const box = useRef<HTMLDivElement>(null);
  const { conversation } = page;
  const { history, messages } = conversation;
  const known = history.items.length;
  // A page that does not fill the screen is followed by the next.
  useEffect(() => {
    if (box.current && known) loadOlder(box.current, conversation);
  }, [conversation, known]);
  const last = messages.at(-1);
  useAnswerInSight(box, last);

  if (!messages.length && history.hasFailed) return <RetryWidget onRetry={page.reload} />;
  if (!messages.length)
    return (
      <div className={styles.waiting}>
        <Spinner />
      </div>
    );
  return (
    <div
      ref={box}
      className={styles.box}
      onScroll={(event: UIEvent<HTMLDivElement>) => loadOlder(event.currentTarget, conversation)}
    >
      <div className={styles.messages}>
        {history.hasFailed ? (
          <button type="button" className={styles.older} onClick={() => history.loadNext()}>
            {t("重新加载")}
          </button>
        ) : (
          history.isLoading && (
            <span className={styles.older}>
              <Spinner size={20} />
            </span>
          )
        )}
        {messages.map((message) =>
          message.role === "user" ? (
            <UserMessage key={message.id} message={message} animal={page.animal} />
          ) : (
            <AiMessage key={message.id} message={message} isLast={message === last} page={page} />
          ),
        )}
        {/* An answer is read aloud once, when it is complete. */}
        <Unseen>
          <span role="status">{last?.role === "ai" && last.state === "ready" ? plain(last.content) : ""}</span>
        </Unseen>
      </div>
    </div>
  );
});

const plain = (markdown: string) => markdown.replace(/[*#>`|]|-{3,}/g, " ");
