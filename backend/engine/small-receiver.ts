import { once } from "node:events";
import { createServer } from "node:https";
import type { AddressInfo } from "node:net";

/** This certificate and its key are valid until 2120, for bot.test alone, which is nobody's name. */
export const certificate = `-----BEGIN CERTIFICATE-----
MIIBXjCCAQSgAwIBAgIBATAKBggqhkjOPQQDAjATMREwDwYDVQQDDAhib3QudGVz
dDAgFw0yMDAxMDEwMDAwMDBaGA8yMTIwMDEwMTAwMDAwMFowEzERMA8GA1UEAwwI
Ym90LnRlc3QwWTATBgcqhkjOPQIBBggqhkjOPQMBBwNCAAQxkkiwcmpqV7zSbWmh
T60xLjrBR/9T+GS5+WPTRkZttGR1qhE+Z7mAi+bI5659h/elhfhkz9DPz1ICR4tt
8WrYo0cwRTATBgNVHREEDDAKgghib3QudGVzdDAPBgNVHRMBAf8EBTADAQH/MB0G
A1UdDgQWBBR3N9JYQyfnD8rSgY7a5YvLaj+cJjAKBggqhkjOPQQDAgNIADBFAiAv
5Dsd8fThgxwxuNh2gJv3uaN+DAh3w9LqCsczV2P8ZwIhANnCaTDpW/iWgipmnfXK
NJEVVuMscBVv7sxQTbd47/Lk
-----END CERTIFICATE-----`;
const key = `-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQg4sjjILkC82AzYhvn
VMXcz9t2kpFuEXY4+CRmKPqJJwyhRANCAAQxkkiwcmpqV7zSbWmhT60xLjrBR/9T
+GS5+WPTRkZttGR1qhE+Z7mAi+bI5659h/elhfhkz9DPz1ICR4tt8WrY
-----END PRIVATE KEY-----`;

export interface ReceivedPost {
  path: string;
  signature: unknown;
  body: string;
}

/** Takes all posts, but answers "/500" with that status and "/never" not at all. */
export async function startReceiver() {
  const posts: ReceivedPost[] = [];
  const visits = { count: 0 };
  const server = createServer({ key, cert: certificate }, async (request, response) => {
    const path = request.url ?? "";
    const body = (await request.toArray()).join("");
    posts.push({ path, signature: request.headers["x-vornacle-signature"], body });
    if (path === "/never") return;
    response.writeHead(Number(path.slice(1)) || 204, { location: "/" }).end();
  }).listen(0, "127.0.0.1");
  server.on("connection", () => {
    visits.count += 1;
  });
  await once(server, "listening");
  const close = () => {
    server.closeAllConnections();
    server.close();
  };
  return { posts, visits, port: (server.address() as AddressInfo).port, close };
}
