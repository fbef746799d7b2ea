import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { pickScene } from "./pickScene.tsx";

/** The longer side of the picture beside a link. */
const THUMBNAIL = 120;
const PATIENCE = 10_000;

interface SharedLink {
  link: string;
  title: string;
  description: string;
  /** The address of a picture. */
  picture: string;
  /** What to know before it is sent on. */
  note?: string;
}

/** Sends a link to friends. Without the messenger it is copied, to be sent on any other way. */
export async function shareLink({ picture, note, ...page }: SharedLink) {
  if (!page.link || !picture) return SnackbarUtil.showInfo(t("分享信息暂未配置"));
  if (!(await platform.messenger.installed().catch(() => false))) {
    const isCopied = await platform.clipboard.write(page.link);
    if (!isCopied) return SnackbarUtil.showInfo(t("请先安装微信"));
    return SnackbarUtil.showInfo([t("请先安装微信，链接已复制"), note].filter(Boolean).join("。"));
  }
  const scene = await pickScene();
  if (!scene) return;
  LoadingOverlay.show(t("加载中"));
  const sent = thumbnailOf(picture)
    .then((thumbnail) => platform.messenger.sharePage({ ...page, thumbnail, scene }))
    .catch(() => false);
  const isSent = await Promise.race([sent, platform.clock.wait(PATIENCE)]);
  LoadingOverlay.hide();
  if (!isSent) SnackbarUtil.showError(t("分享失败"));
}

/** The messenger takes only small pictures, and no drawings. */
async function thumbnailOf(address: string): Promise<Blob> {
  const picture = new Image();
  picture.crossOrigin = "anonymous";
  picture.src = address;
  await picture.decode();
  const scale = THUMBNAIL / Math.max(picture.naturalWidth, picture.naturalHeight);
  const canvas = document.createElement("canvas");
  canvas.width = Math.round(picture.naturalWidth * scale);
  canvas.height = Math.round(picture.naturalHeight * scale);
  canvas.getContext("2d")?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) =>
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error("no picture"))), "image/jpeg", 0.75),
  );
}
