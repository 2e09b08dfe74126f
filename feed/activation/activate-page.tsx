/*
 * Shows a signed-in user how far the first steps have come, with a button for each open step and a
 * way on to the dashboard. `useActivation` reads the user's signals and derives the steps, the
 * percentage and `isActivated`. The page holds no state of its own and hands each step to a
 * `StepCard`, and the percentage to `ProgressRow`. After a failed read the error panel stands
 * above the steps, and its retry runs the same query again.
 */
import { ArrowRight, ChartColumn, CircleCheck, type LucideIcon, ShieldCheck, Target, Trophy } from "lucide-react";
import { useId } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { Card, CardContent } from "~/ui/card";
import { cn } from "~/ui/cn";
import { ErrorPanel } from "~/ui/error-panel";
import { PageSpinner } from "~/ui/page-spinner";
import { Progress } from "~/ui/progress";
import type { ActivationStep, ActivationStepId } from "./activation-steps";
import { useActivation } from "./use-activation";

/**
 * The `Record` type demands an icon for each step id, so a new id in `ActivationStepId` doesn't
 * compile until it has one here.
 */
const icons: Record<ActivationStepId, LucideIcon> = {
  create_signal: Target,
  set_stop_loss: ShieldCheck,
  set_take_profit: ChartColumn,
  track_outcome: Trophy,
};

/** The way from a new account to a first trade that was planned, published and seen through. */
export function ActivatePage() {
  const { user } = useAuth();
  const { push } = useLocaleRouter();
  const { steps, percentage, isActivated, loading, error, refetch } = useActivation();
  // This has to come before the check of `loading`, which is false without a user. The page would
  // otherwise show a list of open steps to somebody who isn't signed in.
  if (!user) return null;
  // `loading` lasts until a read has finished since the page opened, even if an earlier result is
  // cached. A step taken since the last visit is therefore not shown as open first.
  if (loading) return <PageSpinner label="Loading activation progress" />;

  return (
    <div className="mx-auto flex w-full max-w-lg flex-col gap-5 p-4 sm:py-10">
      <header className="text-center">
        <h1 className="text-xl font-semibold text-balance text-foreground">
          {isActivated ? "You're activated." : "Get started with structured trading"}
        </h1>
        <p className="mt-1 text-sm text-balance text-muted-foreground">
          {isActivated
            ? "You've completed all activation steps. Trade with structure."
            : "Complete these steps to experience Vornacle's value."}
        </p>
      </header>
      {error && <ErrorPanel title="Couldn't check your progress" error={error} onRetry={refetch} className="p-4" />}
      <ProgressRow percentage={percentage} />
      <ol className="space-y-3">
        {steps.map((step) => (
          <li key={step.id}>
            <StepCard step={step} onOpen={() => push(step.href)} />
          </li>
        ))}
      </ol>
      <Button
        variant={isActivated ? "default" : "ghost"}
        size="xl"
        className="w-full"
        onClick={() => push("/dashboard")}
      >
        {isActivated ? "Go to Dashboard" : "Skip for now"}
      </Button>
    </div>
  );
}

/**
 * The percentage arrives rounded to a whole number: one of the four steps gives 25, three give 75.
 */
function ProgressRow({ percentage }: { percentage: number }) {
  // Ties the visible caption to the bar as its accessible name.
  const caption = useId();
  return (
    <div className="space-y-2">
      <div className="flex items-baseline justify-between text-xs text-muted-foreground">
        <span id={caption}>Progress</span>
        <span className="figure text-sm font-semibold text-foreground">{percentage}%</span>
      </div>
      <Progress value={percentage} aria-labelledby={caption} aria-valuetext={`${percentage}% complete`} />
    </div>
  );
}

function StepCard({ step, onOpen }: { step: ActivationStep; onOpen: () => void }) {
  // Names the heading that describes the button. Three steps share the caption "Create Signal", so
  // the caption alone wouldn't tell a screen reader's user which step a button belongs to.
  const label = useId();
  const { completed } = step;
  // A completed step loses its own icon to the check mark, and below also its button. Colour and
  // strikethrough aren't reliably read out, hence the hidden "(done)".
  const Icon = completed ? CircleCheck : icons[step.id];
  return (
    <Card className={cn(completed && "border-buy/30 bg-linear-to-r from-buy/5 to-buy/5")}>
      <CardContent className="flex items-start gap-3 p-4">
        <Icon className={cn("mt-0.5 size-5 shrink-0", completed ? "text-success" : "text-primary")} aria-hidden />
        <div className="min-w-0 space-y-1">
          <h2 id={label} className={cn("text-sm font-semibold", completed ? "text-success" : "text-foreground")}>
            <span className={cn(completed && "line-through")}>{step.label}</span>
            {completed && <span className="sr-only"> (done)</span>}
          </h2>
          <p className="text-xs text-muted-foreground">{step.description}</p>
          {!completed && (
            <Button variant="outline" size="sm" className="mt-2" aria-describedby={label} onClick={onOpen}>
              {step.cta}
              <ArrowRight aria-hidden />
            </Button>
          )}
        </div>
      </CardContent>
    </Card>
  );
}
