import { QueryClient } from "@tanstack/react-query";
import { firstReads, frameReads, ownProviderReads, type Reads } from "../../app/first-reads";
import { backendUrl } from "../../core/settings";
import { bundleScript } from "./bundle-script";

const somebody = "00000000-0000-0000-0000-000000000001";
const something = "00000000-0000-0000-0000-000000000002";

/** Where reads go, found by having them sent to nobody. */
async function addressesOf(...reads: (Reads | undefined)[]): Promise<string[]> {
  const addresses: string[] = [];
  const { fetch } = globalThis;
  globalThis.fetch = async (address) => {
    addresses.push(String(address).replace(backendUrl, ""));
    return Response.json([]);
  };
  const queries = new QueryClient();
  await Promise.allSettled(reads.flatMap((of) => of?.(queries, somebody, something) ?? [])); // there is no such record
  globalThis.fetch = fetch;
  return addresses;
}

/** Gives the script with which the head of a signed-in page sends its first reads. */
export async function earlyReads(): Promise<(path: string) => Promise<string>> {
  const script = await bundleScript("core/frames/signed-in-frame.script.ts", {
    somebody: JSON.stringify(somebody),
    something: JSON.stringify(something),
  });
  return async (path) => {
    const addresses = await addressesOf(frameReads, firstReads[path]);
    const further = await addressesOf(ownProviderReads[path]);
    return `{const addresses=${JSON.stringify(addresses)},further=${JSON.stringify(further)};${script}}`;
  };
}
