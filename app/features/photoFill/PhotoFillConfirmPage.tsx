import { observer } from "mobx-react-lite";
import { usePageState } from "#app/core/usePage.ts";
import type { ArchiveImportVo } from "#contract/archiveImport.ts";
import { FoundBirthForm } from "./FoundBirthForm.tsx";
import { FoundBirthList } from "./FoundBirthList.tsx";
import { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";

/** What was read from a picture, to be looked at before it is kept: one birth as a form, several as a list. */
export const PhotoFillConfirmPage = observer(function PhotoFillConfirmPage({
  found,
}: {
  found: readonly ArchiveImportVo[];
}) {
  const page = usePageState((page) => new PhotoFillConfirmPageState(page, found));
  return page.single ? <FoundBirthForm page={page} birth={page.single} /> : <FoundBirthList page={page} />;
});
