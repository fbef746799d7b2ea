import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import styles from "./ChatPage.module.css";
import { ChatPageState } from "./ChatPageState.ts";
import { InputBar } from "./talk/InputBar.tsx";
import { MessageList } from "./talk/MessageList.tsx";
import { PersonCard } from "./talk/PersonCard.tsx";

interface ChatPageProps {
  archiveId: string;
  /** Is asked at once. */
  question: string;
}

/** The talk with 小岚师兄 about one record. */
export const ChatPage = observer(function ChatPage({ archiveId, question }: ChatPageProps) {
  const page = usePageState((open) => new ChatPageState(open, archiveId, question));
  return (
    <PageScaffold
      title={t("小岚师兄")}
      titleIcon="assets/icons/aiduihua_icon.png"
      rightIcon="swap"
      rightText={shortened(page.person?.name) || t("切换")}
      onRightTap={page.choose}
      avoidKeyboard
      cardDecoration={{ background: "var(--pageBg)" }}
    >
      <div className={styles.page}>
        {page.person && <PersonCard person={page.person} />}
        <MessageList page={page} />
        <InputBar page={page} />
      </div>
    </PageScaffold>
  );
});

/** The bar has room for a few characters beside the title. */
const LONGEST_NAME = 5;

function shortened(name = ""): string {
  const characters = Array.from(name);
  return characters.length > LONGEST_NAME ? `${characters.slice(0, LONGEST_NAME - 1).join("")}…` : name;
}
