import { observer } from "mobx-react-lite";
import { create } from "qrcode";
import { t } from "#app/core/i18n/t.ts";
import styles from "./QrCodeWidget.module.css";

interface QrCodeWidgetProps {
  qrcode: string;
  width: number;
  height: number;
}

/** The QR code of a text, in a frame. */
export const QrCodeWidget = observer(function QrCodeWidget({ qrcode, width, height }: QrCodeWidgetProps) {
  const frame = Math.min(7, Math.max(2, (width / 150) * 7));
  const side = Math.max(20, Math.min(width, height) - 2 * frame);
  const code = encode(qrcode);
  return (
    <div className={styles.frame} style={{ width, height }}>
      {code ? (
        <svg width={side} height={side} viewBox={`0 0 ${code.size} ${code.size}`} role="img" aria-label={t("二维码")}>
          <path d={code.path} fill="currentColor" shapeRendering="crispEdges" />
        </svg>
      ) : (
        <span className={styles.failed}>{t("二维码生成失败")}</span>
      )}
    </div>
  );
});

function encode(text: string) {
  try {
    const { size, data } = create(text, { errorCorrectionLevel: "L" }).modules;
    const dark = [...data.keys()].filter((place) => data[place]);
    return { size, path: dark.map((place) => `M${place % size} ${Math.floor(place / size)}h1v1h-1z`).join("") };
  } catch {
    return undefined;
  }
}
