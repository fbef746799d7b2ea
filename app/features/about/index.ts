// Their code comes after the first page is drawn.

/** Shows a newer version of the app, if there is one and nobody was told of it lately. */
export const checkUpdate = async () =>
  (await import("./UpdateService.tsx")).UpdateService.checkUpdate({ isManual: false });

/** Goes on with the download of a newer version. */
export const followDownload = async () => (await import("./PackageDownload.ts")).PackageDownload.follow();
