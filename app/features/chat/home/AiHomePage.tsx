import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { connection } from "#app/core/http/connection.ts";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { PageScaffoldSecond } from "#app/widgets/frame/PageScaffoldSecond.tsx";
import { ChatApi } from "../ChatApi.ts";
import styles from "./AiHomePage.module.css";
import { startTalk } from "./startTalk.ts";

const SUGGESTED = 3;

class AiHomePageState {
  questions: readonly string[] = [];
  private readonly starting = new Once();
  readonly dispose = connection.onReturn(() => void this.load());

  constructor() {
    makeAutoObservable<this, "starting" | "dispose">(this, { starting: false, dispose: false }, { deep: false });
    void this.load();
  }

  readonly start = (question = "") => void this.starting.run(() => startTalk(question));

  private async load() {
    const { data } = await ChatApi.questionList(SUGGESTED);
    if (data) this.questions = data;
  }
}

/** 小岚师兄 greets, with a few questions to begin with. */
export const AiHomePage = observer(function AiHomePage() {
  const page = usePageState(() => new AiHomePageState());
  return (
    <PageScaffoldSecond title={t("问问小岚")} showBack>
      <div className={styles.page}>
        <section className={styles.card}>
          <span className={styles.avatar}>
            <AppImage src="assets/icons/xiaolan_icon.png" width={88} height={88} />
          </span>
          <h2>
            {t("嗨，我是小岚师兄")}
            <br />
            {t("我们一起聊聊你的人生疑惑吧")}
          </h2>
          {page.questions.map((question) => (
            <button
              type="button"
              key={question}
              className={styles.question}
              data-key="question"
              onClick={() => page.start(question)}
            >
              {question}
              <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
            </button>
          ))}
          {page.questions.length > 0 && (
            <p className={styles.all}>
              <AppImage src="assets/icons/zishiwenhao_icon.png" width={16} height={16} />
              {t("大家都在问")}
            </p>
          )}
        </section>
        <button type="button" className={styles.input} data-key="input" onClick={() => page.start()}>
          {t("请输入你的问题")}
          <span>
            <AppImage src="assets/icons/fasong_icon.png" width={20} height={20} />
          </span>
        </button>
      </div>
    </PageScaffoldSecond>
  );
});
