import { asWords, capitalized } from "~/ui/format/capitalized";

const names: Record<string, string> = {
  signal_new: "New signal",
  signal_near_entry: "Near entry",
  signal_activated: "Entry reached",
  signal_win: "Target reached",
  signal_loss: "Stop loss hit",
  signal_break_even: "Closed at break-even",
  signal_modified: "Signal changed",
  signal_cancelled: "Signal withdrawn",
  provider_broadcast: "Message from a provider",
  application_decided: "Your application",
  content_decided: "Your content",
  tip_confirmed: "Tip received",
  retention: "Reminder",
  activation: "Next step",
};

/** What an alert is about, in a reader's words. Types that already read well only lose their underscores. */
export function alertName(type: string): string {
  const words = asWords(type);
  return names[type] ?? capitalized(words);
}
