/** Reads that the page has sent from its head, by their address, while its scripts were still on their way. */
interface EarlyReads {
  /** Whose rows they are: an answer is for requests with the same token only. */
  token: string;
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

/** Only reads without headers of their own are sent early. */
const isPlain = ({ method = "GET", headers }: RequestInit = {}) =>
  method === "GET" && [...new Headers(headers)].length === 0;

/** The answer to a read that was sent early, once; null when there is none. */
export async function takeEarlyAnswer(
  address: RequestInfo | URL,
  request: RequestInit | undefined,
  token: string,
): Promise<Response | null> {
  const early = globalThis.window?.earlyReads;
  const now = performance.now();
  end = Math.min(end, now + breath);
  if (!early || now >= end || !isPlain(request)) return null;
  const answer = early.answers.get(String(address));
  early.answers.delete(String(address));
  return (early.token === token && (await answer)) || null;
}
