import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import styles from "./showPhotoFillSourceSheet.module.css";

/** Asks for a picture, from the camera or the gallery; yields nothing when none was chosen. */
export const showPhotoFillSourceSheet = () =>
  locator.get(Navigator).show<File>(<PhotoFillSourceSheet />, { kind: "sheet" });

const PhotoFillSourceSheet = observer(function PhotoFillSourceSheet() {
  return (
    <SheetFrame title={t("选择方式")}>
      <div className={styles.sources}>
        <Source icon="xiangji" label={t("相机拍照")} camera />
        <Source icon="xiangce" label={t("从相册中选择")} />
      </div>
    </SheetFrame>
  );
});

interface SourceProps {
  icon: string;
  label: string;
  camera?: boolean;
}

/** The device asks for its permissions itself, right after the tap. */
function Source({ icon, label, camera = false }: SourceProps) {
  const page = usePage();
  return (
    <label className={styles.source}>
      <AppImage src={`assets/icons/${icon}_icon.png`} width={40} height={40} />
      {label}
      <input
        type="file"
        accept="image/*"
        capture={camera ? "environment" : undefined}
        onChange={({ target }) => page.close(target.files?.[0])}
      />
    </label>
  );
}
