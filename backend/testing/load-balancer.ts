import { once } from "node:events";
import { type AddressInfo, connect, createServer } from "node:net";

/** Brings each connection to the next of several ports that takes it, as a web server in front of several backends does. */
export async function startLoadBalancer(ports: number[]) {
  let turn = 0;
  const server = createServer((page) => {
    page.on("error", () => {});
    const bring = (tries: number) => {
      turn += 1;
      const backend = connect(ports[turn % ports.length] ?? 0, "127.0.0.1");
      const tryNext = () => (tries > 1 ? bring(tries - 1) : page.destroy());
      backend.once("error", tryNext).once("connect", () => {
        backend.off("error", tryNext).on("error", () => page.destroy());
        backend.once("close", () => page.destroy());
        page.once("close", () => backend.destroy());
        page.pipe(backend).pipe(page);
      });
    };
    bring(ports.length);
  }).listen(0, "127.0.0.1");
  await once(server, "listening");
  return { url: `http://localhost:${(server.address() as AddressInfo).port}`, close: () => server.close() };
}
