import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { ShareDialog } from "#app/widgets/share/ShareDialog.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { ChartPicture } from "./DetailTab.ts";

/** Pictures are drawn as wide as a phone, and saved with 981 pixels. */
const WIDTH = 375;
const PIXELS = 981;

/**
 * Offers a chart as a picture. Its QR code leads to the record, or to the app itself where there is none or nobody is to
 * know whose it is; without an answer the picture has none.
 */
export async function sharePicture({ content, fileNamePrefix, isAnonymous }: ChartPicture, archiveId?: string) {
  LoadingOverlay.show(t("分享内容制作中"));
  const answer =
    archiveId && !isAnonymous ? await InfoApi.archiveShareQrcode(archiveId) : await InfoApi.archiveShareQrcodeByBody();
  LoadingOverlay.hide();
  const qrText = answer.success ? String(answer.data ?? "") : undefined;
  await ShareDialog.show({
    content: <InPicture value>{content(qrText)}</InPicture>,
    width: WIDTH,
    fileNamePrefix,
    pixelRatio: PIXELS / WIDTH,
  });
}
