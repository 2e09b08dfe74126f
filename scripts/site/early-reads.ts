import { QueryClient } from "@tanstack/react-query";
import { firstReads, frameReads, ownProviderReads, type Reads } from "../../app/first-reads";
import { backendUrl } from "../../core/settings";
import { bundleScript } from "./bundle-script";

const somebody = "00000000-0000-0000-0000-000000000001";
const something = "00000000-0000-0000-0000-000000000002";

/** Where reads go and what they prefer, found by having them sent to nobody. */
async function requestsOf(...reads: (Reads | undefined)[]): Promise<[address: string, prefer: string][]> {
  const requests: [string, string][] = [];
  const { fetch } = globalThis;
  globalThis.fetch = async (address, request) => {
    requests.push([String(address).replace(backendUrl, ""), new Headers(request?.headers).get("prefer") ?? ""]);
    return Response.json([]);
  };
  const queries = new QueryClient();
  await Promise.allSettled(reads.flatMap((of) => of?.(queries, somebody, something) ?? [])); // there is no such record
  globalThis.fetch = fetch;
  return requests;
}

/** Gives the script with which the head of a signed-in page sends its first reads. */
export async function earlyReads(): Promise<(path: string) => Promise<string>> {
  const script = await bundleScript("core/frames/signed-in-frame.script.ts", {
    somebody: JSON.stringify(somebody),
    something: JSON.stringify(something),
  });
  return async (path) => {
    const first = await requestsOf(frameReads, firstReads[path]);
    const further = await requestsOf(ownProviderReads[path]);
    return `{const reads=${JSON.stringify(first)},further=${JSON.stringify(further)};${script}}`;
  };
}
