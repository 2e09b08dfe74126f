/*
 * Renders the placeholder for a journal without entries: a button that hands control back through
 * onStart, and below it three tips laid out from a constant list. It keeps no state, so the caller
 * decides what starting means.
 */
import { BookOpen, Signal as SignalIcon } from "lucide-react";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";

/**
 * Pairs of title and text. The title doubles as the React key, so titles must stay distinct.
 */
const tips = [
  ["📝 Document Thesis", "Record why you made each call"],
  ["📊 Track Accuracy", "See patterns in your performance"],
  ["👥 Build Trust", "Share insights with subscribers"],
];

export const ProviderJournalEmptyState = ({ onStart }: { onStart: () => void }) => (
  <EmptyState
    icon={BookOpen}
    title="Start Your Provider Journal"
    text="Document your signal reasoning, track your thesis accuracy, and share insights with your subscribers. Journal entries can be made public or kept private."
    action={
      <>
        <Button variant="outline" size="lg" onClick={onStart}>
          <SignalIcon aria-hidden />
          Journal a Signal
        </Button>
        <ul className="mt-8 grid gap-4 sm:grid-cols-3">
          {tips.map(([title, text]) => (
            <li key={title}>
              <p className="text-xs font-medium text-foreground">{title}</p>
              <p className="mt-0.5 text-xs text-muted-foreground">{text}</p>
            </li>
          ))}
        </ul>
      </>
    }
  />
);
