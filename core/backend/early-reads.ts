/** Reads that the page has sent from its head while its scripts were still on their way. */
interface EarlyReads {
  /** The token that they were sent with: only requests with the same token get these answers. */
  token: string;
  /** The key is a read's address, followed by its `prefer` header, which reads with a count have. */
  answers: Map<string, Promise<Response | null>>;
}

declare global {
  interface Window {
    earlyReads?: EarlyReads;
  }
}

/**
 * Early answers are used for so many milliseconds after the page's first read. What is read later has to be current.
 */
const breath = 1000;
let end = Number.POSITIVE_INFINITY;

/**
 * The `prefer` header of a read, or undefined for requests that are never sent early: writes, and reads with other
 * headers.
 */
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
