/*
 * Renders three cards of fixed text: security, requirements and frequent questions. The texts sit
 * in constants above the markup. The first two are plain lists that go through Lines, and the
 * third holds pairs that become a definition list. Nothing is fetched and no state is kept, so a
 * change of wording is an edit of the constants alone.
 */
import { CircleHelp, ListChecks, type LucideIcon, ShieldCheck } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "~/ui/card";

const security = [
  "Your broker credentials never touch Vornacle. The EA runs on YOUR computer.",
  "API keys are hashed (SHA-256). We never store the raw key.",
  "Revoke any key instantly. Commands expire after 5 minutes.",
];

const requirements = [
  "MetaTrader 5 (any broker)",
  "Windows 10 or later",
  "Internet connection",
  "Algorithmic trading enabled",
];

/**
 * Each entry is a question followed by its answer, and `as const` fixes it as a pair. The question
 * is also the React key, so no two may be alike.
 */
const questions = [
  [
    "Does this work with any broker?",
    "Yes. The EA works with any MT5 broker. Your broker credentials stay on your computer.",
  ],
  [
    "Is auto-trading safe?",
    "Auto-trading is OFF by default. Enable it only when you're comfortable. All commands have a 5-minute expiry. (soon)",
  ],
  ["Can I use a demo account?", "Yes. We recommend testing on a demo account first before connecting a live account."],
] as const;

/** What one wants to know before running somebody's program beside one's money. */
export const SetupNotes = () => (
  <>
    <Note icon={ShieldCheck} title="Security">
      <Lines texts={security} />
    </Note>
    <Note icon={ListChecks} title="Requirements">
      <Lines texts={requirements} />
    </Note>
    <Note icon={CircleHelp} title="FAQ">
      <dl className="space-y-3">
        {questions.map(([question, answer]) => (
          <div key={question}>
            <dt className="font-medium text-foreground">{question}</dt>
            <dd className="mt-0.5">{answer}</dd>
          </div>
        ))}
      </dl>
    </Note>
  </>
);

/**
 * The icon is renamed with a capital because JSX takes a lowercase tag for an HTML element. It is
 * hidden from screen readers, as the title beside it already says what the card is about.
 */
const Note = ({ icon: Icon, title, children }: { icon: LucideIcon; title: string; children: ReactNode }) => (
  <Card className="p-4 text-xs leading-relaxed text-muted-foreground">
    <h2 className="mb-2 flex items-center gap-2 text-sm font-semibold text-foreground">
      <Icon aria-hidden className="size-4 text-muted-foreground" />
      {title}
    </h2>
    {children}
  </Card>
);

/**
 * Each text serves as its own key, so a list must not hold the same line twice.
 */
const Lines = ({ texts }: { texts: string[] }) => (
  <ul className="list-disc space-y-1.5 pl-4 marker:text-muted-foreground/60">
    {texts.map((text) => (
      <li key={text}>{text}</li>
    ))}
  </ul>
);
