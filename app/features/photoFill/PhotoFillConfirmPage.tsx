import { observer } from "mobx-react-lite";
import { usePageState } from "#app/core/router/usePage.ts";
import type { ArchiveImportVo } from "#contract/archiveImport.ts";
import { FoundBirthForm } from "./FoundBirthForm.tsx";
import { FoundBirthList } from "./FoundBirthList.tsx";
import { PhotoFillConfirmPageState } from "./PhotoFillConfirmPageState.ts";

export interface FoundInPicture {
  found: readonly ArchiveImportVo[];
  /** What could not be read; empty when all could. */
  note: string;
}

/** What was read from a picture, to be looked at before it is kept: one birth as a form, several as a list. */
export const PhotoFillConfirmPage = observer(function PhotoFillConfirmPage({ found, note }: FoundInPicture) {
  const page = usePageState((page) => new PhotoFillConfirmPageState(page, found, note));
  return page.single ? <FoundBirthForm page={page} birth={page.single} /> : <FoundBirthList page={page} />;
});
