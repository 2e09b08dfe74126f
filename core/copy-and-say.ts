import { copyToClipboard } from "./copy-to-clipboard";
import { say } from "./say";

/** Puts a text on the clipboard and tells how that went: `done` if it is there. */
export async function copyAndSay(text: string, done: string): Promise<boolean> {
  const isCopied = await copyToClipboard(text);
  if (isCopied) say("success", done);
  else say("error", "Couldn't copy to clipboard");
  return isCopied;
}
