import { registerPlugin } from "@capacitor/core";
import type { Album } from "./album.ts";
import { dataUrl } from "./dataUrl.ts";
import { device } from "./device.ts";
import { lifecycle } from "./lifecycle.ts";
import { links } from "./links.ts";
import type { Platform } from "./platform.ts";

// The native sides of these come with the project that Capacitor makes.
interface App {
  exitApp(): Promise<void>;
  getLaunchUrl(): Promise<{ url: string } | undefined>;
  addListener(event: "appUrlOpen", listener: (opened: { url: string }) => void): Promise<{ remove(): Promise<void> }>;
}
interface Media {
  getAlbumsPath(): Promise<{ path: string }>;
  createAlbum(album: { name: string }): Promise<void>;
  savePhoto(photo: { path: string; albumIdentifier: string; fileName: string }): Promise<unknown>;
}
const App = registerPlugin<App>("App");
const Media = registerPlugin<Media>("Media");

const ALBUM = "Qelvo";

/** A web view ignores downloads, so pictures go to the phone's album. */
const album: Album = {
  async save(picture, fileName) {
    // It fails where the album is there already.
    await Media.createAlbum({ name: ALBUM }).catch(() => {});
    const { path } = await Media.getAlbumsPath();
    await Media.savePhoto({
      path: await dataUrl(picture),
      albumIdentifier: `${path}/${ALBUM}`,
      fileName: fileName.replace(/\.\w+$/, ""),
    });
    return "album";
  },
};

/** What differs from a browser where the app runs in Capacitor's web view. */
export const android: Partial<Platform> = {
  album,
  device: Object.create(device, { system: { value: "android" } }),
  lifecycle: Object.create(lifecycle, { exit: { value: () => void App.exitApp() } }),
  links: {
    ...links,
    first: async () => (await App.getLaunchUrl())?.url,
    onLink(listener) {
      const listening = App.addListener("appUrlOpen", ({ url }) => listener(url));
      return () => void listening.then(({ remove }) => remove());
    },
  },
};
