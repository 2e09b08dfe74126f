import { once } from "node:events";
import { type AddressInfo, createServer } from "node:net";
import { createInterface } from "node:readline";

export interface ReceivedMail {
  to: string;
  /** As it came, headers first, with the line breaks of its encoding taken out. */
  text: string;
}

/** Takes every mail; addresses that begin with "nobody" it refuses for good, and whatever comes from a "stranger". */
export async function startMailServer() {
  const mails: ReceivedMail[] = [];
  const server = createServer((socket) => {
    let to = "";
    let lines: string[] | null = null;
    socket.on("error", () => {});
    socket.write("220 ready\r\n");
    createInterface({ input: socket }).on("line", (line) => {
      const say = (answer: string) => socket.write(`${answer}\r\n`);
      if (lines && line === ".") {
        mails.push({ to, text: lines.join("\n").replace(/=\n/g, "").replaceAll("=3D", "=") });
        lines = null;
        say("250 taken");
      } else if (lines) lines.push(line);
      else if (line.startsWith("RCPT")) {
        to = /<(.*)>/.exec(line)?.[1] ?? "";
        say(to.startsWith("nobody") ? "550 no such person" : "250 known");
      } else if (line.startsWith("MAIL FROM:<stranger")) say("530 sign in first");
      else if (line === "DATA") {
        lines = [];
        say("354 go on");
      } else if (line.startsWith("AUTH")) say("235 welcome");
      else if (line === "QUIT") socket.end("221 bye\r\n");
      else say("250 fine");
    });
  }).listen(0, "127.0.0.1");
  await once(server, "listening");
  return { mails, url: `smtp://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close() };
}
