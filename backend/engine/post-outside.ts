import { request } from "node:https";
import { isIP } from "node:net";
import { publicAddress } from "./public-address";

/** How a name is looked up, and whose certificates are trusted. Only tests replace it. */
export interface Network {
  lookUp(name: string, signal: AbortSignal): Promise<string>;
  ca?: string;
}

const mostMilliseconds = 5000;

/**
 * Posts to an address that somebody has typed, and says whether it was taken. The name is looked up once, so that it can't
 * lead elsewhere after it was checked; its certificate has to be that of the name. Redirects aren't followed, and of the
 * answer nothing but the status is read.
 */
export async function postOutside(
  address: string,
  body: string,
  headers: Record<string, string>,
  { lookUp, ca }: Network = { lookUp: publicAddress },
): Promise<boolean> {
  const signal = AbortSignal.timeout(mostMilliseconds);
  const url = new URL(address);
  if (url.protocol !== "https:") return false;
  const name = url.hostname.replace(/^\[|\]$/g, "");
  const host = await lookUp(name, signal);
  return new Promise((resolve, reject) => {
    const post = request({
      method: "POST",
      host,
      port: url.port || 443,
      path: url.pathname + url.search,
      servername: isIP(name) ? "" : name,
      headers: { host: url.host, "content-length": Buffer.byteLength(body), ...headers },
      agent: false,
      rejectUnauthorized: true,
      ca,
      signal,
    });
    post.on("error", reject);
    post.on("close", () => resolve(false));
    post.on("response", ({ statusCode = 0 }) => {
      resolve(statusCode >= 200 && statusCode < 300);
      post.destroy();
    });
    post.end(body);
  });
}
