import { ApiConstants } from "#app/core/constants/ApiConstants.ts";
import { platform } from "#app/platform/platform.ts";

interface Store {
  link: string;
  /** The phones that have it; without them every phone. */
  brands?: readonly string[];
}

/** The stores by the channel that the app was built for. */
const stores: Readonly<Record<string, Store>> = {
  yingyongbao: { link: "tmast://appdetails?pname=" },
  huawei: { link: "appmarket://details?id=", brands: ["huawei"] },
  xiaomi: { link: "mimarket://details?id=", brands: ["xiaomi", "redmi", "poco"] },
  vivo: { link: "vivomarket://details?id=", brands: ["vivo", "iqoo"] },
  oppo: { link: "oppomarket://details?packagename=", brands: ["oppo", "oneplus", "realme"] },
  honor: { link: "appmarket://details?id=", brands: ["honor"] },
};
const anyStore: Store = { link: "market://details?id=" };

/** Shows the app in the store that it came from; answers whether there is one on this phone. */
export async function openStore(pkgName: string): Promise<boolean> {
  const { link, brands } = stores[ApiConstants.getAndroidChannelName()] ?? anyStore;
  const { deviceBrand = "", phoneModel = "" } = await platform.device.info();
  const device = `${deviceBrand} ${phoneModel}`.toLowerCase();
  if (brands && !brands.some((brand) => device.includes(brand))) return false;
  const name = encodeURIComponent(pkgName);
  return (await platform.links.open(link + name)) || platform.links.open(anyStore.link + name);
}
