import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import type { SignalCardModel } from "./card-model";
import { signalSummary } from "./signal-summary";

/** Puts a card's signal on the clipboard and says so. */
export async function copySignal(signal: SignalCardModel): Promise<void> {
  if (await copyToClipboard(signalSummary(signal))) say("success", "Signal copied to clipboard");
  else say("error", "Failed to copy");
}
