/*
 * Fills the side column with three cards: the steps of the review, a checklist of requirements and
 * the benefits of being a provider. Steps and checklist both arrive as pairs of text and done flag
 * computed from the application, so this code decides only how they look. Both share one row
 * component and pass it their own marker as a child: a numbered circle that turns into a check for
 * steps, an empty circle or a check for requirements.
 */
import { Check, Circle } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { progressOf, requirementsOf } from "./application-progress";
import type { ProviderApplication } from "./own-application";
import { ProviderBenefits } from "./provider-benefits";

/** What has happened so far, what helps, and what it is for. */
export const ApplicationGuide = ({ application }: { application: ProviderApplication }) => (
  <aside className="grid gap-4 sm:grid-cols-2 lg:grid-cols-1">
    <GuideCard title="Application Progress">
      {progressOf(application).map(([text, isDone], at) => (
        <Step key={text} isDone={isDone} text={text}>
          <span
            className={cn(
              "flex size-5 shrink-0 items-center justify-center rounded-full text-10 font-semibold",
              isDone ? "bg-buy/15 text-buy" : "bg-secondary text-muted-foreground",
            )}
          >
            {isDone ? <Check aria-hidden className="size-3" /> : <span aria-hidden>{at + 1}</span>}
          </span>
        </Step>
      ))}
    </GuideCard>
    <GuideCard title="Requirements Checklist">
      {requirementsOf(application).map(([text, isDone]) => (
        <Step key={text} isDone={isDone} text={text}>
          {isDone ? (
            <Check aria-hidden className="size-4 shrink-0 text-buy" />
          ) : (
            <Circle aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          )}
        </Step>
      ))}
    </GuideCard>
    <ProviderBenefits
      benefits={[
        "Earn from signal subscriptions (soon)",
        "Live stream tips (soon)",
        "Verified track record",
        "Performance analytics",
      ]}
      className="sm:col-span-2 lg:col-span-1"
    />
  </aside>
);

/**
 * Puts its children straight into an ordered list, so they must be li elements, as Step renders
 * them.
 */
const GuideCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card className="p-4">
    <h2 className="text-sm font-semibold text-foreground">{title}</h2>
    <ol className="mt-3 flex flex-col gap-2.5">{children}</ol>
  </Card>
);

/**
 * The markers are hidden from screen readers, so a finished row adds a "(done)" for them alone.
 * Callers use the text as the React key, so the texts within one card must differ.
 */
const Step = ({ text, isDone, children }: { text: string; isDone: boolean; children: ReactNode }) => (
  <li className={cn("flex items-center gap-2.5 text-xs", isDone ? "text-foreground" : "text-muted-foreground")}>
    {children}
    {text}
    {isDone && <span className="sr-only">(done)</span>}
  </li>
);
