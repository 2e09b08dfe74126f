/*
 * Checks which addresses publicAddress lets through, given directly or as the answer to a
 * looked-up name. A replaced lookup supplies those answers, so the name bot.test needs no DNS.
 */
import { expect, it } from "vitest";
import { publicAddress } from "./public-address";

const inside = [
  "0.0.0.0",
  "10.1.2.3",
  "100.64.0.1",
  "100.127.255.255",
  "127.0.0.1",
  "127.255.255.254",
  "169.254.169.254",
  "172.16.0.1",
  "172.31.255.255",
  "192.0.0.8",
  "192.0.2.1",
  "192.88.99.1",
  "192.168.1.1",
  "198.18.0.1",
  "198.19.255.255",
  "198.51.100.1",
  "203.0.113.1",
  "224.0.0.1",
  "240.0.0.1",
  "255.255.255.255",
  "::",
  "::1",
  "::7f00:1",
  "::ffff:127.0.0.1",
  "::ffff:0a00:1",
  "::ffff:0:10.0.0.1",
  "64:ff9b::10.0.0.1",
  "64:ff9b:1::10.0.0.1",
  "100::1",
  "2001::1",
  "2001:0:0a00:1::",
  "2001:db8::1",
  "2002:7f00:1::",
  "2002:c0a8:101::1",
  "3fff::1",
  "5f00::1",
  "fc00::1",
  "fd12:3456::1",
  "fe80::1",
  "fec0::1",
  "ff02::1",
];
/**
 * Close neighbours of refused ranges, so that a range drawn too wide fails here.
 */
const outside = ["1.1.1.1", "100.63.0.1", "100.128.0.1", "172.15.0.1", "172.32.0.1", "192.0.1.1", "223.255.255.254"];
const outside6 = ["2001:200::1", "2606:4700::1111", "2a00:1450:4001::200e"];

const signal = new AbortController().signal;

it("refuses every address that isn't a machine in the public network, also by way of a name", async () => {
  const lookUp = (addresses: string[]) => publicAddress("bot.test", signal, async () => addresses);
  for (const address of inside) {
    await expect(publicAddress(address, signal), address).rejects.toThrow();
    await expect(lookUp([address]), address).rejects.toThrow();
    // One inner address spoils the whole answer, even behind a public one.
    await expect(lookUp(["1.1.1.1", address]), address).rejects.toThrow();
  }
  await expect(lookUp([])).rejects.toThrow();
  for (const address of [...outside, ...outside6]) {
    expect(await publicAddress(address, signal)).toBe(address);
    expect(await lookUp([address])).toBe(address);
  }
});
