import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import styles from "./EditorFrame.module.css";

interface EditorFrameProps {
  /** What is judged. */
  title: string;
  /** Yields whether the choice is kept: then the sheet closes. */
  onConfirm: () => Promise<boolean>;
  /** Chooses what the rules say. */
  onRestore: () => void;
  children: ReactNode;
}

/** The sheet on which a chart is judged otherwise: a warning, the choices, and the way back to the rules. */
export const EditorFrame = observer(function EditorFrame(props: EditorFrameProps) {
  const { title, onConfirm, onRestore, children } = props;
  const page = usePage();
  const saving = usePageState(() => new Once());
  const confirm = async () => {
    if (await saving.run(onConfirm)) page.close();
  };
  const restore = () => {
    onRestore();
    SnackbarUtil.showCenterToast(t("已选中默认，可点击确定保存"));
  };
  return (
    <SheetFrame title={title} onConfirm={confirm}>
      <div className={styles.body}>
        <p className={styles.caution}>
          {t("如您修改当前命主的@title，将影响全局分析，若您为非专业人士，请慎重修改，修改后也可点击底部按钮恢复。", {
            title,
          })}
        </p>
        {children}
      </div>
      <div className={styles.foot}>
        <button type="button" className={styles.restore} data-key="restore" onClick={restore}>
          {t("恢复选项至默认")}
        </button>
      </div>
    </SheetFrame>
  );
});
