import { Resolver } from "node:dns/promises";
import { BlockList, isIP } from "node:net";

/** Addresses that don't belong to a single machine in the public network, by the registries of special addresses. */
const special = new BlockList();
for (const [network, bits] of [
  ["0.0.0.0", 8],
  ["10.0.0.0", 8],
  ["100.64.0.0", 10],
  ["127.0.0.0", 8],
  ["169.254.0.0", 16],
  ["172.16.0.0", 12],
  ["192.0.0.0", 24],
  ["192.0.2.0", 24],
  ["192.88.99.0", 24],
  ["192.168.0.0", 16],
  ["198.18.0.0", 15],
  ["198.51.100.0", 24],
  ["203.0.113.0", 24],
  ["224.0.0.0", 3],
] as const)
  special.addSubnet(network, bits);
for (const [network, bits] of [
  ["2001::", 23], // tunnels to an IPv4 address among them
  ["2001:db8::", 32],
  ["2002::", 16], // holds an IPv4 address
  ["3fff::", 20],
] as const)
  special.addSubnet(network, bits, "ipv6");

/** Public IPv6 addresses. All others are local, or contain an IPv4 address. */
const global6 = new BlockList();
global6.addSubnet("2000::", 3, "ipv6");

const isPublic = (address: string): boolean =>
  isIP(address) === 6
    ? global6.check(address, "ipv6") && !special.check(address, "ipv6")
    : isIP(address) === 4 && !special.check(address);

/**
 * Asks the name servers directly: the system's own look-up does four at a time, and slow names would hold up all
 * others.
 */
async function addressesOf(name: string, signal: AbortSignal): Promise<string[]> {
  const resolver = new Resolver({ timeout: 2000, tries: 2 });
  signal.addEventListener("abort", () => resolver.cancel(), { once: true });
  return resolver.resolve4(name).catch(() => {
    signal.throwIfAborted();
    return resolver.resolve6(name);
  });
}

/** The address to connect to. A name is refused if any of its addresses leads inside. */
export async function publicAddress(name: string, signal: AbortSignal, lookUp = addressesOf): Promise<string> {
  const addresses = isIP(name) ? [name] : await lookUp(name, signal);
  const [address] = addresses;
  if (!address || !addresses.every(isPublic)) throw new Error("The address is not in the public network");
  return address;
}
