import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { WideButton } from "#app/widgets/WideButton.tsx";
import styles from "./PhotoFillGuidePage.module.css";
import { PhotoFillModuleCard } from "./PhotoFillModuleCard.tsx";
import { PhotoFillPage } from "./PhotoFillPage.tsx";
import { showPhotoFillSourceSheet } from "./showPhotoFillSourceSheet.tsx";

const good = [
  { picture: "assets/images/photo_fill/xinxiwanzheng.png", label: text("信息完整") },
  { picture: "assets/images/photo_fill/liebiaowanzheng.png", label: text("列表完整") },
];
const bad = [
  { picture: "assets/images/photo_fill/xinxibuquan.png", label: text("信息不全") },
  { picture: "assets/images/photo_fill/tupianmohu.png", label: text("图片模糊") },
  { picture: "assets/images/photo_fill/huamianzaluan.png", label: text("画面杂乱") },
  { picture: "assets/images/photo_fill/wuguantupian.png", label: text("无关图片") },
];

/** Says which pictures can be read, and takes one. */
export const PhotoFillGuidePage = observer(function PhotoFillGuidePage() {
  return (
    <PhotoFillPage bottom={<WideButton onTap={startCapture}>{t("开始拍照/上传图片")}</WideButton>}>
      <PhotoFillModuleCard>
        <div className={styles.module}>
          <AppImage src="assets/images/photo_fill/shitu.png" width="100%" />
          <hr className={styles.line} />
          <p className={styles.purpose}>
            {t("拍照或上传八字截图")}
            <br />
            {t("快速添加档案")}
          </p>
          <p className={styles.hint}>{t("支持上传其他App的八字档案截图或档案列表长图")}</p>
          <p className={styles.hint}>{t("AI自动识别，识别完成后可选择分组，一键保存至档案")}</p>
        </div>
      </PhotoFillModuleCard>
      <PhotoFillModuleCard>
        <div className={styles.module}>
          <Examples title={t("正确示例")} examples={good} kind="good" />
          <hr className={styles.line} />
          <Examples title={t("错误示例")} examples={bad} kind="bad" />
        </div>
      </PhotoFillModuleCard>
    </PhotoFillPage>
  );
});

interface ExamplesProps {
  title: string;
  examples: readonly { picture: string; label: string }[];
  kind: "good" | "bad";
}

const Examples = observer(({ title, examples, kind }: ExamplesProps) => (
  <>
    <h3 className={styles.heading}>{title}</h3>
    <ul className={styles.examples} data-kind={kind}>
      {examples.map(({ picture, label }) => (
        <li key={label}>
          <span className={styles.frame}>
            <AppImage src={picture} width="100%" height="100%" fit="cover" />
          </span>
          {t(label)}
        </li>
      ))}
    </ul>
  </>
));

async function startCapture() {
  const navigator = locator.get(Navigator);
  if (!locator.get(AuthController).hasLogin) return void navigator.push("/login");
  const picture = await showPhotoFillSourceSheet();
  if (picture) void navigator.push("/photo-fill/scan", { argument: picture });
}
