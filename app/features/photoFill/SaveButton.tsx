import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { WideButton } from "#app/widgets/WideButton.tsx";
import type { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";

export const SaveButton = observer(({ page }: { page: PhotoFillConfirmPageState }) => (
  <WideButton dimmed={page.isSaving} onTap={page.save}>
    {t("保存档案")}
  </WideButton>
));
