import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { platform } from "#app/platform/platform.ts";
import { ShareDialog } from "#app/widgets/share/ShareDialog.tsx";
import type { ChartPicture } from "./DetailTab.ts";
import { HourUnknown } from "./HourUnknown.tsx";
import { PictureFrame } from "./PictureFrame.tsx";

/** How long a picture waits for its chart. */
const PATIENCE = 15_000;
/** Laid out as on a phone, and handed on a little smaller. */
const WIDTH = 375;
const PIXEL_RATIO = (3 * 327) / WIDTH;

const sharing = new Once();

interface Shared {
  picture: () => ChartPicture | undefined;
  /** The picture waits until this has ended. */
  loading?: Promise<unknown>;
  /** The member's own record, which the code in the picture leads to. Without one it leads to the app. */
  archiveId?: string | undefined;
}

/** Offers what a chart shows as a picture, one at a time. Whoever has gone elsewhere meanwhile is left alone. */
export const sharePicture = ({ picture, loading = Promise.resolve(), archiveId }: Shared) =>
  sharing.run(async () => {
    const navigator = locator.get(Navigator);
    const { top } = navigator;
    LoadingOverlay.show(t("分享内容制作中"));
    const hasLoaded = await Promise.race([loading.then(() => true), platform.clock.wait(PATIENCE)]);
    const shown = hasLoaded ? picture() : undefined;
    const owner = shown?.isAnonymous ? undefined : archiveId;
    const code = shown && (await (owner ? InfoApi.archiveShareQrcode(owner) : InfoApi.archiveShareQrcodeByBody()));
    LoadingOverlay.hide();
    if (navigator.top !== top) return;
    if (!hasLoaded) return SnackbarUtil.showInfo(t("加载超时，请稍后再试"));
    if (!shown) return SnackbarUtil.showError(t("加载失败"));
    await ShareDialog.show({
      content: (
        <PictureFrame qrText={code?.data} leadsToRecord={Boolean(owner)}>
          {shown.hourUnknown && <HourUnknown />}
          {shown.content}
        </PictureFrame>
      ),
      width: WIDTH,
      fileNamePrefix: shown.fileNamePrefix,
      pixelRatio: PIXEL_RATIO,
      note: code?.success ? code.msg : "",
    });
  });
