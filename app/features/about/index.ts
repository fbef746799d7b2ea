// Their code comes after the first page is drawn. Without a network it may not come, and then there is nothing to do.

/** Shows a newer version of the app, if there is one and nobody was told of it lately. */
export const checkUpdate = () =>
  import("./UpdateService.tsx").then(
    ({ UpdateService }) => UpdateService.checkUpdate({ isManual: false }),
    () => {},
  );

/** Goes on with the download of a newer version. */
export const followDownload = () =>
  import("./PackageDownload.ts").then(
    ({ PackageDownload }) => PackageDownload.follow(),
    () => {},
  );
