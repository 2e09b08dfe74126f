/*
 * Draws the help section from which a reader starts the live chat: a line about the assistant, a
 * list of offers and one button. The card holds no state. Its single action comes from
 * useLiveChatControls, so the opening of the chat is decided there and this component just passes
 * the click on.
 */
import { ArrowRight, MessageCircle } from "lucide-react";
import { useLiveChatControls } from "~/account/support/use-live-chat-controls";
import { Button } from "~/ui/button";
import { PulsingDot } from "~/ui/pulsing-dot";
import { HelpSection } from "./help-section";

/**
 * Each text doubles as the React key of its row, so two equal texts would clash. The rows follow
 * the array order.
 */
const offers = [
  "Look up your account, subscriptions, and signals",
  "Get answers about platform features",
  "Transfer to a human if needed",
];

export function HelpChatCard() {
  // Handed to onClick as it is, so it receives the click event as its first argument.
  const { openChat } = useLiveChatControls();
  return (
    <HelpSection
      id="chat"
      label="Live chat support"
      icon={MessageCircle}
      title="Live Chat Support"
      subtitle="Chat with our team in real-time for immediate assistance."
      className="flex flex-col"
    >
      <p className="flex items-center gap-2 rounded-md border bg-muted/40 px-3 py-2.5 text-xs font-medium text-foreground">
        <PulsingDot className="bg-buy" />
        AI assistant online
        <span className="ml-auto font-normal text-muted-foreground">Replies instantly</span>
      </p>
      <ul className="my-4 flex flex-col gap-2.5 text-xs text-muted-foreground">
        {offers.map((offer) => (
          <li key={offer} className="flex items-center gap-2">
            <ArrowRight aria-hidden className="size-3.5 shrink-0 text-primary" />
            {offer}
          </li>
        ))}
      </ul>
      <Button type="button" size="xl" variant="outline" onClick={openChat} className="mt-auto w-full">
        Start Live Chat
      </Button>
      <p className="mt-2 text-center text-xs text-muted-foreground">
        Not financial advice — for informational purposes only.
      </p>
    </HelpSection>
  );
}
