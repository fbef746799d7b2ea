/** Where the user keeps pictures. */
export interface Album {
  /** Yields where the picture went. */
  save(picture: Blob, fileName: string): Promise<"album" | "downloads">;
}

/** A browser puts what it saves among the downloads. */
export const album: Album = {
  async save(picture, fileName) {
    const address = URL.createObjectURL(picture);
    const link = document.createElement("a");
    link.href = address;
    link.download = fileName;
    link.click();
    // The browser reads the address after the click has been handled.
    setTimeout(() => URL.revokeObjectURL(address), 60_000);
    return "downloads";
  },
};
