import { type LookupAddress, lookup } from "node:dns";
import { BlockList, isIPv6, type LookupFunction } from "node:net";

/** What no name of the internet leads to: this machine, its network, and whoever listens to many. */
const inside = new BlockList();
for (const [net, bits] of [
  ["0.0.0.0", 8],
  ["10.0.0.0", 8],
  ["100.64.0.0", 10],
  ["127.0.0.0", 8],
  ["169.254.0.0", 16],
  ["172.16.0.0", 12],
  ["192.168.0.0", 16],
  ["224.0.0.0", 3],
] as const)
  inside.addSubnet(net, bits, "ipv4");
for (const [net, bits] of [
  ["::", 127],
  ["fc00::", 7],
  ["fe80::", 10],
  ["ff00::", 8],
] as const)
  inside.addSubnet(net, bits, "ipv6");

/** Finds the addresses of a name, and fails when one of them lies inside. */
export const outsideLookup: LookupFunction = (name, options, tell) =>
  lookup(name, { ...options, all: true }, (error, addresses: LookupAddress[] = []) => {
    const isInside = addresses.some(({ address }) => inside.check(address, isIPv6(address) ? "ipv6" : "ipv4"));
    tell(error ?? (isInside ? new Error(`${name} leads inside.`) : null), addresses);
  });
