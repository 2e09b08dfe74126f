/*
 * Shows a sign-up form in a card and replaces it with a confirmation once the address has been
 * taken. `useSignUp` holds the address and the progress, and the component only draws what it
 * returns: the form while `isDone` is false, with the button following `isBusy`.
 */
import { CircleCheck, Mail } from "lucide-react";
import { builtFigures } from "~/site/built/figures";
import { useSignUp } from "~/site/newsletter/use-sign-up";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { roomyFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { SubmitButton } from "~/ui/submit-button";

/** Collects addresses for the newsletter. `source` is the tool on whose page an address was left. */
export function ToolEmailCapture({ source }: { source: string }) {
  // The prefix marks the sign-up as coming from a tool. On the pip calculator's page, `ToolPage`
  // passes "pip-calculator", which makes "tool:pip-calculator".
  const { email, setEmail, isBusy, isDone, submit } = useSignUp(`tool:${source}`);
  // The card stays and only its content changes; its minimum height limits the jump when the short
  // confirmation takes the form's place. The confirmation has the role "status", so that screen
  // readers announce it. While busy, the button keeps a label for them in place of the visible
  // word. The last sentence under the form appears only while the built figure is below 2,000;
  // from 2,000 on the condition gives false, which React doesn't draw.
  return (
    <Card className="flex min-h-64 flex-col items-center justify-center p-6 text-center sm:p-8">
      {isDone ? (
        <div role="status">
          <CircleCheck aria-hidden className="mx-auto size-8 text-success" />
          <p className="mt-3 text-base font-semibold text-foreground">You're in!</p>
          <p className="mt-1 text-sm text-muted-foreground">Check your inbox for your free trading checklist.</p>
        </div>
      ) : (
        <>
          <span className="flex size-10 items-center justify-center rounded-full brand-tint">
            <Mail aria-hidden className="size-5" />
          </span>
          <h2 className="mt-3 text-xl font-bold text-foreground">Get Better at Trading</h2>
          <p className="mt-1 max-w-lg text-sm text-balance text-muted-foreground">
            Free weekly trading insights, a structured execution checklist, and tips from verified providers. No spam —
            unsubscribe anytime. The checklist comes at once, the rest soon.
          </p>
          <form onSubmit={submit} className="mt-5 flex w-full max-w-md flex-col gap-2 sm:flex-row">
            <div className="relative sm:flex-1">
              <Mail
                aria-hidden
                className="pointer-events-none absolute top-3.5 left-3 z-10 size-4 text-muted-foreground"
              />
              <Input
                type="email"
                required
                autoComplete="email"
                aria-label="Email address"
                placeholder="Your trading email"
                value={email}
                onChange={(event) => setEmail(event.target.value)}
                className={cn(roomyFieldStyle, "pl-9")}
              />
            </div>
            <SubmitButton isBusy={isBusy} size="xl" className="h-11">
              {isBusy ? <span className="sr-only">Subscribing</span> : "Subscribe"}
            </SubmitButton>
          </form>
          <p className="mt-3 text-xs text-balance text-muted-foreground">
            Join 2,000+ traders · Free forever · No credit card{builtFigures.traders < 2000 && ". So far we are fewer."}
          </p>
        </>
      )}
    </Card>
  );
}
