import { QueryClient } from "@tanstack/react-query";
import { firstReads, frameReads, ownProviderReads, type Reads } from "../../app/first-reads";
import { backendUrl } from "../../core/settings";
import { bundleScript } from "./bundle-script";

const somebody = "00000000-0000-0000-0000-000000000001";
const something = "00000000-0000-0000-0000-000000000002";

/**
 * The addresses of reads with their `Prefer` headers. To find them, the reads run with a `fetch` that sends nothing.
 */
async function requestsOf(...reads: (Reads | undefined)[]): Promise<[address: string, prefer: string][]> {
  const requests: [string, string][] = [];
  const { fetch } = globalThis;
  globalThis.fetch = async (address, request) => {
    requests.push([String(address).replace(backendUrl, ""), new Headers(request?.headers).get("prefer") ?? ""]);
    return Response.json([]);
  };
  const queries = new QueryClient();
  await Promise.allSettled(reads.flatMap((of) => of?.(queries, somebody, something) ?? [])); // these records don't exist
  globalThis.fetch = fetch;
  return requests;
}

/** Returns what makes the script for the head of a signed-in page, which sends the page's first reads. */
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
