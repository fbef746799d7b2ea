import pictures from "virtual:pictures";
import { observer } from "mobx-react-lite";
import { type CSSProperties, useEffect, useState } from "react";
import { connection } from "#app/core/http/connection.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { ImagePathManager } from "#app/core/theme/ImagePathManager.ts";
import styles from "./AppImage.module.css";
import { Icon } from "./Icon.tsx";

interface AppImageProps {
  /** A packaged picture, named by its path under "assets/" with any ending, or a picture from the web. */
  src: string;
  width?: number | string;
  height?: number | string;
  fit?: "cover" | "contain" | "fill";
  /** A packaged picture that looks the same in every theme. */
  fixedPath?: string;
  /** What the picture says to those who cannot see it; nothing for mere decoration. */
  alt?: string;
}

/** The one image view: it shows the variant of a picture that fits the colour theme and the mode. */
export const AppImage = observer(function AppImage({ src, fixedPath, fit, width, height, alt = "" }: AppImageProps) {
  const address = src.startsWith("http")
    ? webAddress(src)
    : packagedAmong(fixedPath ? [fixedPath] : ImagePathManager.getImagePathCandidates(src));
  const look: CSSProperties = { width, height, objectFit: fit };
  return <Picture key={address} address={address} alt={alt} look={look} />;
});

function Picture({ address, alt, look }: { address: string | undefined; alt: string; look: CSSProperties }) {
  // A packaged picture comes at once, so its page is not told that it has.
  const begin = address?.startsWith("http") ? "loading" : "shown";
  const [state, setState] = useState<"loading" | "shown" | "failed">(address ? begin : "failed");
  useEffect(() => {
    if (state === "failed" && address) return connection.onReturn(() => setState(begin));
  }, [state, address, begin]);
  if (state === "failed")
    return (
      <span className={styles.failed} style={look} role="img" aria-label={alt} aria-hidden={!alt}>
        <Icon name="error" />
      </span>
    );
  return (
    <img
      className={styles.picture}
      data-loading={state === "loading"}
      style={look}
      src={address}
      alt={alt}
      draggable={false}
      referrerPolicy="no-referrer"
      onLoad={() => setState("shown")}
      onError={() => setState("failed")}
    />
  );
}

/** The addresses of all packaged pictures, light and dark. What may be in sight at any moment comes first. */
export function allPictures(): string[] {
  const names = pictures.filter((path) => !/^assets\/(dark|theme)\//.test(path));
  const modes = [AppTheme.isDarkMode, !AppTheme.isDarkMode];
  const addresses = modes.flatMap((isDark) =>
    names.map((name) => packagedAmong(ImagePathManager.getImagePathCandidates(name, isDark)) ?? `/${name}`),
  );
  return [...new Set(addresses)];
}

const stem = (path: string) => path.replace(/\.\w+$/, "");
const packaged = new Map(pictures.map((path) => [stem(path), `/${path}`]));

const packagedAmong = (paths: readonly string[]) => paths.map((path) => packaged.get(stem(path))).find(Boolean);

/** Pictures from elsewhere come over a safe connection only; the app's own server may do without. */
function webAddress(src: string): string | undefined {
  if (!URL.canParse(src)) return;
  const { protocol, origin, href } = new URL(src);
  return protocol === "https:" || origin === location.origin ? href : undefined;
}
