import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./EmailSuffixSelector.module.css";
import type { LoginPageState } from "./LoginPageState.ts";

/** The mail service of an address; a tap offers the others. */
export const EmailSuffixSelector = observer(function EmailSuffixSelector({ state }: { state: LoginPageState }) {
  const choose = async ({ currentTarget }: React.MouseEvent) => {
    const { left, bottom } = currentTarget.getBoundingClientRect();
    const popup = <Suffixes suffixes={state.suffixes} left={left} top={bottom} />;
    const suffix = await locator.get(Navigator).show<string>(popup, { kind: "bare", barrierColor: "transparent" });
    if (suffix) state.suffix = suffix;
  };
  return (
    <button type="button" className={styles.selector} data-key="emailSuffix" onClick={choose}>
      {state.suffix}
      <AppImage src="assets/icons/xialahui_icon.png" width={16} height={16} />
    </button>
  );
});

/** How near the popup comes to the edges of the screen. */
const MARGIN = 16;

const Suffixes = observer(function Suffixes({
  suffixes,
  left,
  top,
}: {
  suffixes: readonly string[];
  left: number;
  top: number;
}) {
  const page = usePage();
  const font = `600 14px ${getComputedStyle(document.body).fontFamily}`;
  const width = Math.max(...suffixes.map((suffix) => platform.textWidth(suffix, font))) + 40;
  const place = { width, top: top + 8, left: Math.max(MARGIN, Math.min(left, innerWidth - width - MARGIN)) };
  return (
    <div className={styles.popup} style={place} role="dialog" aria-label={t("选择邮箱")}>
      <ul className={styles.bubble}>
        {suffixes.map((suffix) => (
          <li key={suffix}>
            <button type="button" data-key={suffix} onClick={() => page.close(suffix)}>
              {suffix}
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
});
