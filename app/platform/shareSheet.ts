/** The device's own list of apps and people that take a picture. */
export interface ShareSheet {
  /** Most phones have one; a browser opens it over HTTPS only. */
  readonly isThere: boolean;
  /** It opens only soon after a tap: whoever comes too late asks for another one. */
  share(picture: Blob, fileName: string): Promise<"shared" | "cancelled" | "late">;
}

const fileOf = (picture: Blob, name: string) => new File([picture], name, { type: picture.type });

export const shareSheet: ShareSheet = {
  get isThere() {
    const picture = new Blob([" "], { type: "image/png" });
    return navigator.canShare?.({ files: [fileOf(picture, "picture.png")] }) ?? false;
  },
  async share(picture, fileName) {
    if (!navigator.userActivation.isActive) return "late";
    try {
      await navigator.share({ files: [fileOf(picture, fileName)] });
      return "shared";
    } catch (error) {
      if (error instanceof DOMException && error.name === "AbortError") return "cancelled";
      throw error;
    }
  },
};
