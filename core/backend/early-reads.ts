/** Reads that the page has sent from its head while its scripts were still on their way. */
interface EarlyReads {
  /** Whose rows they are: an answer is for requests with the same token only. */
  token: string;
  /** By their address, behind which stands what they prefer, as those do that are counted. */
  answers: Map<string, Promise<Response | null>>;
}

declare global {
  interface Window {
    earlyReads?: EarlyReads;
  }
}

/** A page's first reads all go out in one breath. Whoever reads later wants to know how it is then. */
const breath = 1000;
let end = Number.POSITIVE_INFINITY;

/** Only reads that have no other header of their own are sent early. */
function preferenceOf({ method = "GET", headers }: RequestInit = {}): string | undefined {
  const { prefer = "", ...others } = Object.fromEntries(new Headers(headers));
  return method === "GET" && Object.keys(others).length === 0 ? prefer : undefined;
}

/** The answer to a read that was sent early, once; null when there is none. */
export async function takeEarlyAnswer(
  address: RequestInfo | URL,
  request: RequestInit | undefined,
  token: string,
): Promise<Response | null> {
  const early = globalThis.window?.earlyReads;
  const now = performance.now();
  end = Math.min(end, now + breath);
  const prefer = preferenceOf(request);
  if (!early || now >= end || prefer === undefined) return null;
  const answer = early.answers.get(address + prefer);
  early.answers.delete(address + prefer);
  return (early.token === token && (await answer)) || null;
}
